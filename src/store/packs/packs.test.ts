import { expect, test } from 'vitest';
import { opensAt } from '../../../server/content/opensAt.ts';
import { openScene } from '../../app/testing/openScene.ts';
import { EVT } from '../../core/EVT.ts';
import { World } from '../../engine/headless/World.ts';
import { Label } from '../../engine/Label.ts';
import { make } from '../../engine/prefab.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { GiftPackCategory } from '../../net/schema/configEnums.ts';
import { GiftPackStatus, PropertyType } from '../../net/schema/enums.ts';
import { errcode } from '../../net/schema/errcode.ts';
import { ChapterCompletedRsp } from '../../net/schema/gen/gamesrv.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { CutDown } from './CutDown.ts';

test.each([
  ['zh', 30, '6', ['30.00', '50.00', '6', '']],
  ['zh', 30, '6.5', ['30.00', '46.00', '6', '.5']],
  ['zh', 30, '10', ['30.00', '30.00', '10', '']],
  ['en', 6, '1.5', ['6.00', '40.00', '85', '%']],
])('a discount in %s: %i at %s', (language, price, label, shown) => {
  new World();
  i18n.init(language);
  const parts = { price: make(Label), oldPrice: make(Label), cutHead: make(Label), cutBody: make(Label) };
  make(CutDown, parts).set(price, label);
  expect(Object.values(parts).map(({ text }) => text)).toEqual(shown);
});

test('packs follow what the server offers, and a refusal or a lost answer changes nothing', async () => {
  const { game, world } = await openScene();
  const { account, eventMgr, giftPackManager, line, server } = game;
  const { DailyGiftPack, PowerGiftPack } = GiftPackCategory;
  const refresh = () => world.finish(giftPackManager.askForData());
  const offered = () => giftPackManager.getCurByCategory(PowerGiftPack)?.id;
  const daily = () => giftPackManager.getListByCategory(DailyGiftPack).map(({ status }) => status);
  let changes = 0;
  eventMgr.on(EVT.AFTER_BONUS_USER_GIFT_PACK_RSP, () => void changes++);

  const { packIDs } = giftPackManager.getCategoryPackInfo(PowerGiftPack)!;
  expect([offered(), new Set(daily())]).toEqual([packIDs[0], new Set([GiftPackStatus.Inactivated])]);
  account.wallet[PropertyType.Star] = Math.max(...Object.values(opensAt));
  account.packsBought[packIDs[0]!] = { count: 1, last: world.now() };
  await refresh();
  const now = [packIDs[1], new Set([GiftPackStatus.Activated])];
  expect([offered(), new Set(daily()), changes]).toEqual([...now, 1]);

  server.refuseNext(CMD.CMD_GET_USER_GIFT_PACK_REQ, errcode.ERR_SERVER_INTERNAL_ERROR);
  await refresh();
  line.fate = ({ Head }) => (Head!.Cmd === CMD.CMD_GET_USER_GIFT_PACK_RSP ? 'drop' : 'pass');
  await refresh();
  const refusal = ChapterCompletedRsp.fromPartial({ Head: { Code: errcode.ERR_SERVER_INTERNAL_ERROR } });
  game.networkManager.agent.dispatch(CMD.CMD_CHAPTER_COMPLETED_RSP, refusal);
  expect([offered(), new Set(daily()), changes]).toEqual([...now, 1]);
});
