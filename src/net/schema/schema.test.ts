import { expect, test } from 'vitest';
import { CMD } from './CMD.ts';
import * as configEnums from './configEnums.ts';
import * as enums from './enums.ts';
import * as pb from './gen/config.ts';
import { GetCurrentGridReq, UserInfo } from './gen/gamesrv.ts';
import { findMsgConfig, type Replies, type Requests } from './messages.ts';
import { tableMessages } from './tables.ts';

test.each([
  [CMD.CMD_KEEP_ALIVE_REQ, 'CMD_KEEP_ALIVE_REQ', true],
  [CMD.CMD_GET_SIGNIN_REWARD_V2_REQ, 'GetSigninRewardV2Req', true],
  [CMD.CMD_MAGIC_BOTTLE_POINTS_NOTIFY, 'MagicBottlePointsNotify', true],
  [CMD.CMD_SVIP_INFO_REQ, 'SvipInfoReq', false],
  [83 as CMD, '', false],
])('command %i leads to the message %s', (command, name, exists) => {
  const found = findMsgConfig(command);
  expect([found.name, !!found.config]).toEqual([name, exists]);
});

test('only the commands that the client never sends have no message', () => {
  const commands = Object.values(CMD).filter((command) => typeof command === 'number');
  const without = commands.filter((command) => command && !findMsgConfig(command).config);
  expect(without).toEqual([7, 8, 9, 10, 11, 12, 131, 132, 337, 338]);
});

test('requests and replies are typed by their command', () => {
  const request: Requests[CMD.CMD_GET_USERINFO_REQ] = { LoginSrc: 1 };
  const reply: Partial<Replies[CMD.CMD_EXTEND_BAG_RSP]> = { ResultBagLen: 5 };
  expect([request.LoginSrc, reply.ResultBagLen]).toEqual([1, 5]);
});

test('a message keeps 64-bit numbers, maps and lists, and reads unset fields as their defaults', () => {
  const info = UserInfo.fromPartial({
    Uid: '327',
    InfPowerUnix: 1_700_000_000_000,
    CtrlProdList: { 3: { ProdList: [{ ID: 34, Pos: -1 }] } },
    grid: [{}, { Item: { Id: 53, CdStart_1: '0' } }],
  });
  const read = UserInfo.decode(UserInfo.encode(info).finish());
  expect(read).toEqual(info);
  expect([read.ConfigMD5, read.Bag, read.EstateInfo, read.grid[0]!.Item]).toEqual(['', [], undefined, undefined]);
  expect(GetCurrentGridReq.encode({}).finish()).toHaveLength(0);
});

test('each of the 46 tables has its message, and an empty file is an empty table', () => {
  expect(Object.keys(tableMessages)).toHaveLength(46);
  expect(tableMessages.WealPacksDispPos).toBe(pb.WealCenterDispPosConfigAry);
  for (const message of Object.values(tableMessages)) expect(message.decode(new Uint8Array())).toEqual({ Ary: [] });
});

test.each([
  [configEnums.THING_STATUS, enums.THING_STATUS],
  [configEnums.EstateUnitType, enums.EstateUnitType],
  [configEnums.GiftPackCategory, enums.GiftPackCategory],
])('an enum that tables and messages name otherwise has the same numbers in both (%#)', (inTables, inMessages) => {
  const numbers = (members: object) => Object.values(members).filter(Number.isInteger);
  expect(numbers(inTables)).toEqual(numbers(inMessages));
  const sameNames = Object.entries(inTables).filter(([name]) => Number.isNaN(+name) && name in inMessages);
  expect(inMessages).toMatchObject(Object.fromEntries(sameNames));
});
