/*
 * Plays the opening minutes through an AutoMaticTestCtrl, which finds nodes by path, taps them and
 * drags things on the board. The steps run strictly one after another, and each counts on the
 * screen that the one before has left. On the board the tutorial's own step counter sets the pace;
 * elsewhere it is the appearance of nodes and views, with breaks between. The waiting loops here
 * have no time limit, so a reward or step that never comes holds up the play for good.
 */
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import { platform } from '../../engine/platform.ts';
import { guideStepCfg, StepType } from '../../story/tutorial/GuideStep.ts';
import type { AutoMaticTestCtrl } from './AutoMaticTestCtrl.ts';

const BOARD = 'ui_canvas/merge/merge_view/merge_view/merge_layer';
const COMMIT = `${BOARD}/head/lower/order_scroll/order_mask/view/orders/order_tray/order_tray/lay_node/ctrl/commit`;
const ESTATE = 'ui_canvas/main_ui/estate_ui_layer';
const WAY_TO_BOARD = `${ESTATE}/right_down_group/btn_goto_merge`;
const POPUPS = 'ui_canvas/pop/pop_layer';
const REWARDS = 'ui_canvas/top/effect_layer';

/** From the film to the shop: the tutorial, the first build that the player pays for, the sign-in, the bag and the shop. */
export async function playFirstMinutes(player: AutoMaticTestCtrl): Promise<void> {
  const breakFor = (seconds?: number) => player._takeBreak(seconds);
  // The node is looked up before the break and not again after it, so it must still be the right
  // one when the tap comes.
  const tapWhenThere = async (path: string, seconds: number) => {
    const node = await player._waitNode(path);
    await breakFor(seconds);
    await player._clickNode(node);
  };
  /** Taps through what people say until the reward comes, and takes it. */
  const takeReward = async () => {
    const path = `${REWARDS}/common_rewards`;
    // Looks again every 0.3 seconds, since several lines of talk can come before the reward. While
    // there is no game manager yet, it just waits.
    while (!player.getNodeByPath(path)) {
      const talk = services.gameManager?.tachieUI.touchEmpty;
      if (talk?.activeInTree) await player._clickNode(talk);
      await TCContext.waitSeconds(0.3);
    }
    await tapWhenThere(path, 3);
  };

  await takeReward(); // for what the film has shown being built
  await player._waitView();
  platform.print('info', player);
  await breakFor();
  await playTutorial(player, 1, 7);
  // Step 8 is this tap on the order's button, not a move on the grid, which is why it is in
  // neither range of playTutorial.
  await tapWhenThere(COMMIT, 3);
  await playTutorial(player, 9, 12);
  await tapWhenThere(COMMIT, 3);

  await tapWhenThere('ui_canvas/main_ui/property/fit/up/anim_node/crystal/crystal1', 3);
  const list = `${POPUPS}/assembly_panel/panel/box_body/sv_content/view_port/box_estate_content`;
  // The wait begins before the tap that leads to the view and is awaited after it, so that a quick
  // change of view is not missed.
  const estate = player._waitView();
  await tapWhenThere(`${list}/wrapper[1]/assembly_estate_item/box_container/btn_go`, 1);
  await estate;
  await tapWhenThere('estate_view/estate_loader/taskBubbles/task_bubble/bubble/icon', 3);
  await tapWhenThere(`${POPUPS}/task_detail_dialog/dialog_base/btn_buy`, 1);
  await breakFor(3);
  await takeReward();
  await tapWhenThere(`${REWARDS}/box_reward/btn_touch`, 4);
  await tapWhenThere(`${POPUPS}/star_level_up/go_estate`, 3);
  await popupsGone();
  await tapWhenThere(`${ESTATE}/decorate_select_panel/mask`, 3);
  await tapWhenThere(`${POPUPS}/new_fun_unlock_pop/continue`, 3);
  await breakFor(3);
  await player._clickNodeByPath(WAY_TO_BOARD); // closes what still points to the new button
  await popupsGone();
  await breakFor(); // a hasty tap would count as the second of two
  const board = player._waitView();
  await player._clickNodeByPath(WAY_TO_BOARD);
  await board;
  await breakFor(4);

  await player._clickNodeByPath(`${BOARD}/head/front/gifts/node`);
  await breakFor(3);
  await player._waitNode(`${POPUPS}/seven_gift_pop`);
  await breakFor(3);
  // The award is taken before the panel is closed. A button that can't be tapped is passed over
  // without a break.
  for (const button of ['btnLayout/getAwardBtn', 'bg/close'])
    if (await player._clickIfInteractable(`${POPUPS}/seven_gift_pop/${button}`)) await breakFor(3);
  await breakFor(3);

  await player._clickNodeByPath(`${BOARD}/game_node/bag_node/bag`);
  await tapWhenThere(`${POPUPS}/bag_pop/close`, 3);
  await breakFor(3);
  await breakFor();
  await player._clickNodeByPath(`${BOARD}/bottom/shop`);
  await tapWhenThere(`${POPUPS}/storepop/wrapper/top/closebg`, 3);
}

async function popupsGone(): Promise<void> {
  while (services.popupManager!.isAnyPopupExists()) await TCContext.waitForUpdate();
}

/** The tutorial's steps on the board, each as soon as it is shown. */
async function playTutorial(player: AutoMaticTestCtrl, first: number, last: number): Promise<void> {
  for (let step = first; step <= last; step++) {
    const [kind, from, to] = guideStepCfg[step]!;
    // Waits only while the tutorial is behind, so a step that has already been reached is played
    // at once.
    while (services.dataManager.guideStepCur < step) await TCContext.waitForUpdate();
    // Only a merge uses both cells; any other kind of step is a tap on the first.
    if (kind === StepType.E_MERGE) await player._dragGrid(from, to);
    else await player._clickGrid(from);
    // No break after the last step, as the caller pauses before its own next tap.
    if (step < last) await player._takeBreak();
  }
}
