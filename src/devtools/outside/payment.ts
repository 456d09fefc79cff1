import { platform } from '../../engine/platform.ts';
import { within } from '../../engine/within.ts';
import { SERVER } from '../../net/Env.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import type { SimulatedNative } from './SimulatedNative.ts';
import type { Surroundings } from './Surroundings.ts';

/** What the payment screen shows. */
interface Bill {
  readonly title: string;
  readonly desc: string;
  /** in whole units of real money */
  readonly amount: number;
}
/** With no answer the game is never told how the payment ended. */
export type PaymentEnd = 'pay' | 'cancel' | 'no answer';
export type AskPayment = (bill: Bill) => Promise<PaymentEnd>;

const TRIES = 60;
const PAUSE = 2000;
/** seconds for which the screen may stay while the server isn't reached */
const LONGEST_CLOSING = 1;

/** Shows the payment screen. In a release nobody could pay, so it is over at once. */
export async function askPayment(page: Surroundings, { title, desc, amount }: Bill): Promise<PaymentEnd> {
  if (!import.meta.env.DEV) return 'cancel';
  const answers: Record<PaymentEnd, TextPair> = {
    pay: ['付款（不会真的扣钱）', 'Pay (nothing is charged)'],
    'no answer': ['不回应', "Don't answer"],
    cancel: ['取消', 'Cancel'],
  };
  const ends = Object.keys(answers) as PaymentEnd[];
  const lines = [...new Set([title, desc]), i18n.t(i18nKeys.COMMON_DOLLAR_PRICE, amount)];
  const chosen = await page.choose(
    lines,
    ends.map((end) => textOf(answers[end])),
  );
  return ends[chosen]!;
}

/** Lets a native layer take payments, of which only the local game server hears. Nothing is ever charged. */
export function takePayments(native: SimulatedNative, ask: AskPayment): void {
  native.plugins.TCPayPlugin = async ({ param, title, desc, amount }) => {
    const { OrderId } = JSON.parse(String(param)) as { OrderId: string };
    const finish = async () => {
      const end = await ask({ title: String(title), desc: String(desc), amount: Number(amount) });
      if (end === 'no answer') return;
      const heard = tellServer(OrderId, end === 'pay');
      await within(LONGEST_CLOSING, heard);
      native.raise('JAVA_SDK_PAY_RESULT', { success: end === 'pay' });
    };
    finish(); // answers at once, however long the player thinks
  };
}

/** Tells the server how a payment ended, again and again until it answers. */
async function tellServer(OrderId: string, IsPaid: boolean): Promise<void> {
  const url = `${SERVER}/pay/order`;
  for (let tries = TRIES; tries > 0; tries--) {
    const { status } = await platform.http({ method: 'POST', url, body: JSON.stringify({ OrderId, IsPaid }) });
    if (status > 0 && status < 500) return;
    await new Promise<void>((go) => platform.after(PAUSE, go));
  }
}
