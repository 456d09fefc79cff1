import type { Component } from '../../engine/Component.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import type { Point } from '../../engine/math.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { Layer, type Node } from '../../engine/Node.ts';
import { make, node, type Part, prefab } from '../../engine/prefab.ts';
import { placeOf } from '../../engine/Sprite.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { SpriteShadow } from '../../ui/pictures/SpriteShadow.ts';
import { UITransformPlaceHolder } from '../../ui/UITransformPlaceHolder.ts';
import { motions, type Placed, type Stage, stages, type Unit } from '../stages.gen.ts';
import { EstateUnit } from '../units/EstateUnit.ts';
import { EstateUnitElement } from '../units/EstateUnitElement.ts';
import { EstateUnitPart } from '../units/EstateUnitPart.ts';
import { EstateUnitPartIndex, type PartItem } from '../units/EstateUnitPartIndex.ts';
import { PolygonCollider } from '../units/PolygonCollider.ts';
import { EstateGotoStageButton } from './EstateGotoStageButton.ts';
import { EstateRegion } from './EstateRegion.ts';
import { EstateStageCtrl } from './EstateStageCtrl.ts';
import { Motion, type Moves } from './Motion.ts';
import { RoleInitialConfig } from './RoleInitialConfig.ts';
import { Roles } from './Roles.ts';

/** between two small pieces that pop up after the building itself */
const POP_DELAY = 0.12;
/** the share of a unit's width that is touched at its top */
const TOP = 0.5;
const GLINT: FrameName = 'estate/part/glint_60';
const SIGNPOST: FrameName = 'estate/part/signpost_violet';
const GLINT_WAY = 90;
const BELOW = 720;

const shadow = (frame: FrameName) => make(SpriteShadow, { _spriteFrameUUID: `${frame}/spriteFrame` });
/** neighbours never move in step */
const moving = (moves: Moves, x: number, y: number) => make(Motion, { moves, time: Math.abs(x * 7 + y * 3) / 31 });

/** A picture on its foot. Pieces grow to scale 1, so that a mirrored one has a node around it. */
function piece(name: string, [frame, x, y, look]: Placed): Node {
  const [, , , width, height] = placeOf(frame);
  const { foot = [0.5, 1], scale = [1, 1], flip = false, turn = 0, moves = null } = look ?? {};
  const size = [width * scale[0]!, height * scale[1]!] as const;
  // what has no foot stands on the middle of its lower edge
  const at = look ? { x, y: -y } : { x: x + width / 2, y: -y - height };
  const anchor = [foot[0]!, 1 - foot[1]!] as const;
  const parts: Component[] = [shadow(frame), ...(moves ? [moving(motions[moves], x, y)] : [])];
  if (!flip) return node(name, { ...at, size, anchor, angle: -turn }, parts);
  const mirrored = node('mirrored', { size, anchor }, parts);
  mirrored.scaleX = -1;
  return node(name, { ...at, size, anchor }, [mirrored]);
}

// ---- units

/** The building comes whole, then the small things on it one after another. */
function popOrder(pieces: readonly Node[], looks: readonly Placed[]): EstateUnitPartIndex {
  let small = 0;
  const sequence = pieces.map((target, i): PartItem => {
    const delay = looks[i]![3] ? ++small * POP_DELAY : 0;
    return { target, delay, anchorPoint: { x: target.anchorX, y: target.anchorY } };
  });
  return make(EstateUnitPartIndex, { sequence });
}

function element(name: string, looks: readonly Placed[], y: number): EstateUnitElement {
  const pieces = looks.map((look, i) => piece(`${i}`, look));
  const elementNode = node(name, { y, active: name === '0_0' }, [popOrder(pieces, looks), ...pieces]);
  const [skinId, level] = name.split('_').map(Number);
  return new EstateUnitElement({ skinId: skinId!, level: level!, elementNode });
}

/** Its node stands in the middle of what it draws, where markers point to and the camera looks. */
function unitPart(id: string, { at, size, looks }: Unit): EstateUnitPart {
  const [width, height] = size as [number, number];
  const [x, top] = [width / 2, height / 2];
  const points = [
    { x: -x, y: -top },
    { x: -x, y: 0 },
    { x: -x * TOP, y: top },
    { x: x * TOP, y: top },
    { x, y: 0 },
    { x, y: -top },
  ];
  const touchArea = node('touch_area', { size: [width, height] }, [make(PolygonCollider, { points })]);
  const elements = Object.entries(looks).map(([name, look]) => element(name, look, -top));
  const part = make(EstateUnitPart, { elements, touchAreas: [touchArea] });
  node(id, { x: at[0]!, y: top - at[1]!, size: [width, height] }, [
    part,
    ...elements.map(({ elementNode }) => elementNode!),
    touchArea,
  ]);
  return part;
}

// ---- the stage

/** Whose children are placed from the stage's upper left corner. */
const sheet = ({ width, height }: Stage, name: string, parts: readonly Part[]) =>
  node(name, { x: -width / 2, y: height / 2, size: [width, height], anchor: [0, 1] }, parts);

/** Glints that appear on the water, go with it a little and fade. */
function glints({ glints }: Stage): Node[] {
  return glints.slice(1).map(([toX, toY], i) => {
    const [x, y] = glints[i] as [number, number];
    const share = Math.min(1, GLINT_WAY / Math.hypot(toX! - x, toY! - y));
    const way = { x: [0, (toX! - x) * share], y: [0, (toY! - y) * share] } as const;
    const [, , , width, height] = placeOf(GLINT);
    const moves: Moves = { ...way, alpha: [0.9, 0], seconds: 3, loop: true };
    return node(`glint${i}`, { x, y: -y, size: [width * 2, height * 2] }, [shadow(GLINT), moving(moves, x, y)]);
  });
}

/** The chapters from the horizon to the front, each with the scenery around its units; what stands lower covers the rest. */
function regions(stage: Stage): EstateRegion[] {
  const all = Object.entries(stage.units);
  const chapters = Math.max(...all.map(([, { chapter }]) => chapter));
  const standing: { y: number; chapter: number; node: Node }[] = [];
  const made = Array.from({ length: chapters }, (_, i) => {
    const units = all
      .filter(([, { chapter }]) => chapter === i + 1)
      .map(([id, unit]) => {
        const part = unitPart(id, unit);
        standing.push({ y: unit.at[1]!, chapter: i, node: part.node });
        return new EstateUnit(id, [part]);
      });
    return make(EstateRegion, { units, clouds: clouds(stage.cover[i]) });
  });
  for (const [i, placed] of stage.scenery.entries()) {
    const [, , y] = placed;
    const chapter = standing.reduce((found, unit) => (unit.y < y ? Math.max(found, unit.chapter) : found), 0);
    standing.push({ y, chapter, node: piece(`scenery${i}`, placed) });
  }
  standing.sort((a, b) => a.y - b.y);
  for (const [i, region] of made.entries())
    sheet(stage, `chapter_${i + 1}`, [
      region,
      ...standing.filter(({ chapter }) => chapter === i).map(({ node }) => node),
      ...region.clouds.map((cloud) => cloud!.node),
    ]);
  return made;
}

/** They cover a chapter that a story hides. */
function clouds(cover: readonly Placed[] = []): Skeleton[] {
  if (!cover.length) return [];
  const parts = () => cover.map((placed, i) => piece(`cloud${i}`, placed));
  const cloud = make(Skeleton, { data: { animations: {}, parts } });
  node('clouds', {}, [cloud]);
  return [cloud];
}

/** The land goes on where the camera sees beyond its lower edge, as it does while people talk there. */
const below = ({ width, height }: Stage, stageId: number) =>
  node('below', { y: 1 - height, size: [width, BELOW], anchor: [0, 1] }, [
    shadow(`estate/${stageId as 1 | 2 | 3}/below`),
  ]);

export const stagePrefab = (stageId: number) =>
  prefab(() => {
    const stage = stages[stageId - 1]!;
    const { width, height, places } = stage;
    const centered = ([x, y]: readonly number[]): Point => ({ x: x! - width / 2, y: height / 2 - y! });
    const holder = (name: string) => new UITransformPlaceHolder({ placeHolderPos: centered(places[name]!) });

    const signposts = [
      { gotoStageId: stageId + 1, at: places.next },
      { gotoStageId: stageId - 1, at: places.back },
    ].flatMap(({ gotoStageId, at }) => {
      if (!at) return [];
      const button = make(EstateGotoStageButton, { gotoStageId });
      const { x, y } = centered(at);
      const picture = piece('signpost', [SIGNPOST, 0, 0, { foot: [0.5, 1], scale: [1, 1], moves: 'hop' }]);
      node(`goto_stage_${gotoStageId}`, { x, y, size: [118, 142], anchor: [0.5, 0] }, [
        make(ButtonFixed),
        button,
        picture,
      ]);
      return [button];
    });
    const chapters = regions(stage);
    const sky = sheet(
      stage,
      'sky',
      stage.sky.map((placed, i) => piece(`sky${i}`, placed)),
    );
    const ground = stage.layers.map(([frame, high]) =>
      node(frame.split('/').at(-1)!, { y: 0, size: [width, high], anchor: [0, 1] }, [shadow(frame)]),
    );
    const root = node(`estate_view_${String(stageId).padStart(2, '0')}`, { size: [width, height] }, [
      make(EstateStageCtrl, {
        stageId,
        regions: chapters,
        btnGotoStages: signposts,
        cameraStartPosition: holder('camera'),
        travellers: [sky],
        roleInitialConfigs: (
          [
            ['girl', Roles.Girl],
            ['boy', Roles.Boy],
            ['dog', Roles.Dog],
          ] as const
        ).map(([name, role]) => new RoleInitialConfig({ role, positionPlaceHolder: holder(name) })),
      }),
      sheet(stage, 'ground', [...ground, below(stage, stageId), ...glints(stage)]),
      sky,
      ...chapters.map((region) => region.node),
      ...signposts.map((button) => button.node),
    ]);
    root.setLayerRecursive(Layer.Estate);
    return root;
  });
