/*
 * Looks up entries of the project's shared configuration by type or name, then plays one of its
 * clips on a node. Unknown names must give undefined or a log line, not an error.
 */
import { expect, test } from 'vitest';
import { serviceList } from '../app/serviceList.ts';
import { World } from '../engine/headless/World.ts';
import { Node } from '../engine/Node.ts';
import { PropertyType } from '../net/schema/enums.ts';
import { openServices, services } from './services.ts';
import { ViewUtils } from './ViewUtils.ts';

test('the project knows icons, curves and clips by name', async () => {
  const world = new World();
  openServices(serviceList);
  const { projectConfig } = services;
  expect(projectConfig.getPropertyTypeInfo(PropertyType.Gold)).toMatchObject({
    name: 'common.gold',
    spriteFrame: 'property/4-1',
  });
  for (const id of ['box_reward', 'crystal', 'move', 'lean']) expect(projectConfig.curveEasing(id)?.(0)).toBeCloseTo(0);
  // Every plain object inherits toString, so a bare index into the curves would find a function
  // here.
  expect([projectConfig.curveEasing('toString'), projectConfig.getClip('none'), projectConfig.getRoleInfo(9)]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);

  const button = world.loop.scene.add(new Node('button'));
  let ended = false;
  ViewUtils.playAnimationAtNodeAsync(button, 'ui_btn_hit_react').then(() => {
    ended = true;
  });
  // The clip needs frames to play, so the world has to run until its promise is fulfilled.
  await world.until(() => ended, 2);
  // An unknown clip must still fulfil the promise, or this await would never end.
  await ViewUtils.playAnimationAtNodeAsync(button, 'none');
  expect(String(world.printed.at(-1)!.values)).toContain('[ViewUtils] animation clip not found > none');
});
