import { expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { PayScene, PropertyType, ShopShelfType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { PetSkin, petPacks, petSkin } from '../content/collections/pets.ts';
import { opensAt } from '../content/opensAt.ts';
import { DAY } from '../days.ts';
import { GameServer } from '../GameServer.ts';
import { passTutorial } from '../guides/guides.ts';
import { payOrder } from '../purchases/testing/payOrder.ts';
import { Player } from '../testing/Player.ts';
import { pay } from '../wallet/pay.ts';

test('only owned skins are worn, the plain one always; an epic one brings power once a day', async () => {
  let now = 10 * DAY;
  const server = new GameServer({ now: () => now });
  passTutorial(server.accounts.ofPlayer('somebody'));
  let player = await Player.logIn(server);
  const account = server.accounts.ofPlayer('somebody');
  const wear = async (SkinID: number) => (await player.ask(CMD.CMD_PET_SELECT_REQ, { SkinID })).Code;
  /** after another login */
  const power = async () => {
    player = await Player.logIn(server);
    const { UserInfo } = await player.ask(CMD.CMD_GET_USERINFO_REQ);
    return UserInfo.PropertyItem.find(({ Type }: { Type: number }) => Type === PropertyType.Power).Num;
  };
  expect(await power()).toBe(100);
  expect(await player.ask(CMD.CMD_PET_INFO_REQ)).toMatchObject({ CurSkinID: PetSkin.Plain, SkinMap: { 1000: 1 } });
  expect([await wear(PetSkin.Wizard), await wear(999)]).toEqual([errcode.ERR_BAD_REQUEST, errcode.ERR_BAD_REQUEST]);

  pay(account, [petSkin(PetSkin.Wizard)]);
  expect([await wear(PetSkin.Wizard), await power()]).toEqual([0, 100]);
  now += DAY;
  expect([await power(), await power()]).toEqual([105, 105]);
  expect(await wear(PetSkin.Plain)).toBe(0);
  now += DAY;
  expect(await power()).toBe(105);
});

test('the pet packs are sold one after the other', async () => {
  const server = new GameServer();
  const player = await Player.logIn(server);
  const account = server.accounts.ofPlayer('somebody');
  const offer = async () =>
    (await player.ask(CMD.CMD_GET_GOODS_INFO_REQ, { Type: ShopShelfType.ShopShelfTypePetSkin })).Goods[0];
  expect(await offer()).toBeUndefined();
  account.wallet[PropertyType.Star] = opensAt.petPack;
  for (const { id } of petPacks) {
    expect(await offer()).toMatchObject({ GiftPackId: id, CountLeft: 1 });
    const order = { GoodsID: id, PayScene: PayScene.PayScenePetSkin };
    await payOrder(server, (await player.ask(CMD.CMD_CHECK_GOODS_INFO_REQ, order)).OrderId);
  }
  expect(await offer()).toBeUndefined();
  expect((await player.ask(CMD.CMD_PET_INFO_REQ)).SkinMap).toMatchObject({ 1003: 1, 1005: 1 });
});
