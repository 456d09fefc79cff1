import type { FrameName } from '../../engine/frames.gen.ts';
import type { NodeProps } from '../../engine/Node.ts';
import { make, node, type Part } from '../../engine/prefab.ts';
import type { BOARD_ID } from '../../net/schema/enums.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { Description } from '../info/Description.ts';
import infoBar from '../info/info_bar.prefab.ts';
import { BoardSwitchBtn } from './BoardSwitchBtn.ts';
import { Bottom } from './Bottom.ts';

export function roundButton(name: string, props: NodeProps, icon: FrameName, others: readonly Part[] = []) {
  const made = make(ButtonFixed);
  node(name, { size: [118, 118], ...props }, [
    made,
    sliced('ui/button_orange'),
    node('icon', { y: 7, size: [78, 78] }, [picture(icon)]),
    ...others,
  ]);
  return made;
}

/** Leads to another board; to an activity's while there is one. */
export function boardSwitch(name: string, toBoardID: BOARD_ID, icon: FrameName, props: NodeProps) {
  const btnSwitch = roundButton(name, props, icon);
  btnSwitch.node.attach(make(BoardSwitchBtn, { toBoardID, btnSwitch }));
  return btnSwitch.node;
}

/**
 * Below every board: the ways to the estate and the shop, and between them what is selected.
 * @param onShop what else the button of the shop has
 */
export function bottomBar(onShop: readonly Part[] = []): Description {
  const backBtn = roundButton('back', { x: -330 }, 'icon/estate');
  const shopBtn = roundButton('shop', { x: 330 }, 'icon/shop', onShop);
  const description = infoBar.build().getComponent(Description)!;
  node('bottom', { y: -640, size: [790, 130] }, [
    make(Bottom, { backBtn, shopBtn }),
    backBtn.node,
    description.node,
    shopBtn.node,
  ]);
  return description;
}
