import { type AskPayment, type PaymentEnd, takePayments } from '../../devtools/outside/payment.ts';
import { SimulatedNative } from '../../devtools/outside/SimulatedNative.ts';
import type { TestGame } from './startGame.ts';

/** Gives the game a payment screen, which ends as a test says; to be called before anything else needs the native layer. */
export function openPayments({ world }: TestGame, how: () => PaymentEnd): SimulatedNative {
  const native = new SimulatedNative(async () => null);
  const ask: AskPayment = async () => {
    await new Promise<void>((go) => world.after(500, go));
    return how();
  };
  takePayments(native, ask);
  world.native = native;
  return native;
}
