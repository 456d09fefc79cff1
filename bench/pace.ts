import { content } from '../server/content/content.ts';
import { Pacer } from '../src/app/testing/Pacer.ts';

const HOUR = 3_600_000;
const BETWEEN_SESSIONS = 8 * HOUR;
const LONGEST = 365 * 24 * HOUR;

/** Minutes of play until the first chapter ends, for somebody with three short sessions a day. */
export async function pace() {
  const plain = await play(false);
  const { value } = await play(true);
  return { ...plain, minutesWithAllFreeOffers: Number(value.toFixed(1)) };
}

async function play(takesOffers: boolean) {
  const pacer = new Pacer();
  await pacer.logIn();
  const round = (value: number) => Number(value.toFixed(1));
  const days = () => pacer.now / 24 / HOUR;
  const minutes = () => pacer.played / 60;
  const chapters: { minutes: number; day: number }[] = [];
  let firstPaidBuild = 0;
  let buildsAtFirst = 0;
  let lastBuild = 0;
  let longestWithoutBuild = 0;
  let slowestOrder = { id: 0, days: 0 };
  const came = new Map<number, number>();

  const last = takesOffers ? 1 : content.NewChapterReward.length;
  for (let session = 0; pacer.now < LONGEST && chapters.length < last; session++) {
    await pacer.rest(session * BETWEEN_SESSIONS);
    if (takesOffers && session % 3 === 0) pacer.takeOffers();
    for (let busy = true; busy; ) {
      for (const { OrderId } of pacer.orders) if (!came.has(OrderId)) came.set(OrderId, days());
      const order = await pacer.handIn();
      if (order) {
        const took = days() - came.get(order.OrderId)!;
        if (took > slowestOrder.days) slowestOrder = { id: order.OrderId, days: took };
        came.delete(order.OrderId);
        continue;
      }
      const price = await pacer.build();
      if (price !== null) {
        if (price) firstPaidBuild ||= minutes();
        if (!session) buildsAtFirst++;
        longestWithoutBuild = Math.max(longestWithoutBuild, days() - lastBuild);
        lastBuild = days();
        const chapter = content.NewChapterReward[chapters.length];
        if (chapter && (await pacer.endChapter(chapter))) chapters.push({ minutes: minutes(), day: days() });
        continue;
      }
      busy = (await pacer.unpack()) || pacer.merge() || pacer.tap() || pacer.sell();
    }
  }
  return {
    value: chapters[0]?.minutes ?? Number.NaN,
    unit: 'minutes of play until the first chapter ends',
    minutesUntilFirstPaidBuild: round(firstPaidBuild),
    buildsInFirstSession: buildsAtFirst,
    daysUntilChaptersEnd: chapters.map(({ day }) => round(day)),
    longestDaysWithoutBuild: round(longestWithoutBuild),
    slowestOrder: { ...slowestOrder, days: round(slowestOrder.days) },
  };
}
