import type { Sample } from '../devtools/page/Sample.ts';
import type { Point } from '../engine/math.ts';
import type { Node } from '../engine/Node.ts';
import { make, node } from '../engine/prefab.ts';
import { RoleDirection, Roles } from '../estate/stage/Roles.ts';
import { EstateViewCtrl } from '../estate/view/EstateViewCtrl.ts';
import showEstate from '../estate/view/estate_view.sample.ts';
import { i18nKeys } from '../ui/i18n/i18nKeys.ts';
import type { Command } from './commands/Command.ts';
import { CameraMoveCommand } from './commands/estate/CameraMoveCommand.ts';
import { GroupCommand, StoryExecuteMode } from './commands/GroupCommand.ts';
import { RoleActionCommand } from './commands/people/RoleActionCommand.ts';
import { RoleSetCommand } from './commands/people/RoleSetCommand.ts';
import { RoleWalkCommand } from './commands/people/RoleWalkCommand.ts';
import { InitCommand } from './commands/scene/InitCommand.ts';
import { StoryEnterCommand } from './commands/scene/StoryEnterCommand.ts';
import { StoryExitCommand } from './commands/scene/StoryExitCommand.ts';
import { TachieAltFrame } from './commands/talk/TachieAltFrame.ts';
import { TachieInitCommand } from './commands/talk/TachieInitCommand.ts';
import { TachieRoleTalk } from './commands/talk/TachieRoleTalk.ts';
import { TachieTurnTo } from './commands/talk/TachieTurnTo.ts';
import { StoryPlayer } from './script/StoryPlayer.ts';
import { StoryScript } from './script/StoryScript.ts';
import { Side } from './tachie/TachieCtrl.ts';

const { Dog, Girl } = Roles;

const together = (...commands: readonly Command[]) =>
  node('together', {}, [make(GroupCommand, { storyExecuteMode: StoryExecuteMode.SpawnAll }), ...commands]);
const step = (...commands: readonly Command[]) => node('step', {}, commands);

const says = (who: typeof Dog | typeof Girl, face: string, line: number) =>
  step(
    make(TachieAltFrame, { _role: who, _frameId: face }),
    make(TachieTurnTo, { _targetRole: who, isWaitComplete: false }),
    make(TachieRoleTalk, {
      _titleTextI18NKey: who === Dog ? i18nKeys.STORY_ROLE_DOG_NAME : i18nKeys.STORY_ROLE_ME_NAME,
      titleSide: who === Dog ? Side.Left : Side.Right,
      _conversationTextI18NKey: `${i18nKeys.STORY_TALK_10001}[${line}]`,
      isPlayEnterAnimation: line === 0,
    }),
  );

/** The girl and the dog meet at a place, and talk. */
function meeting({ x, y }: Point): StoryScript {
  const script = make(StoryScript);
  node('story-script-sample', {}, [
    script,
    step(
      make(InitCommand),
      make(RoleSetCommand, { _targetRole: Dog, isSetPosition: true, setPositionTo: { x: x - 330, y: y - 180 } }),
      make(RoleSetCommand, { _targetRole: Girl, isSetPosition: true, setPositionTo: { x: x + 330, y: y - 130 } }),
    ),
    together(
      make(CameraMoveCommand, { moveToPosition: { x, y: y - 140 }, duration: 1.2 }),
      make(RoleWalkCommand, {
        _targetRole: Dog,
        movePaths: [
          { x: x - 200, y: y - 110 },
          { x: x - 95, y: y - 62 },
        ],
        moveDuration: 1.6,
      }),
      make(RoleWalkCommand, { _targetRole: Girl, movePaths: [{ x: x + 95, y: y - 62 }] }),
    ),
    step(
      make(RoleSetCommand, { _targetRole: Dog, isSetDirection: true, setDirectionTo: RoleDirection.SouthEast }),
      make(RoleActionCommand, { _targetRole: Girl }),
      make(TachieInitCommand, {
        ...{ leftTachieRole: Dog, leftFrameId: 'happy', isLeftTachieActive: true },
        ...{ rightTachieRole: Girl, rightFrameId: 'idle' },
      }),
      make(StoryEnterCommand),
    ),
    says(Dog, 'happy', 0),
    says(Girl, 'surprised', 1),
    says(Dog, 'talk', 2),
    says(Girl, 'think', 3),
    step(make(StoryExitCommand), make(RoleActionCommand, { _targetRole: Dog, _animationName: 'jump' })),
  ]);
  return script;
}

async function open(root: Node): Promise<void> {
  const view = root.findComponent(EstateViewCtrl)!;
  await showEstate(view.node);
  view.cameraCtrl.resetScale();
  const { box } = view.estateLoader.loadedStageView!.getUnitById('fountain')!.parts[0]!.node;
  const { x, y } = view.placeOfUnit('fountain')!;
  root.findComponent(StoryPlayer)!.playStoryAsync(meeting({ x, y: y - box.height / 2 }));
}
const sample: Sample = open;
export default sample;
