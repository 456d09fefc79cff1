import '../../engine/frames/party.gen.ts';
import { always, clip, endless, on, pop, pulse, shake, spin, sway, together } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { DjRewardBox } from './DjRewardBox.ts';

const size = [170, 170] as const;
const OPENS = 0.7;
const shown = (opacity: number) => clip('shown', OPENS, { opacity: always(opacity) });
const from = (before: number, after: number) =>
  clip('changes', OPENS, {
    opacity: [
      [0, before],
      [0.49, before],
      [0.5, after],
    ],
  });

const box: SkeletonData = {
  parts: () => [
    node('light', { size: [420, 420] }, [picture('reward/rays')]),
    node('raised', { size }, [picture('reward/starbox-raised')]),
    node('lid', { size }, [picture('reward/starbox-lid')]),
    node('body', { size }, [picture('reward/starbox-body')]),
  ],
  animations: {
    box_idle: endless(
      together({ ...sway(2.6, 5) }, on('light', shown(0)), on('raised', shown(0)), on('lid', shown(1))),
    ),
    box_open: together(
      { ...shake(OPENS, 9), name: 'box_open' },
      on('light', from(0, 1)),
      on('raised', from(0, 1)),
      on('lid', from(1, 0)),
    ),
    box_loop: endless(
      together(on('light', spin(8)), on('light', shown(1)), on('raised', shown(1)), on('lid', shown(0))),
    ),
  },
};
const bubble: SkeletonData = {
  parts: () => [
    node('skin', { size: [260, 260] }, [picture('party/bubble')]),
    ...Array.from({ length: 8 }, (_, i) => node(`drop${i}`, { size: [26, 26] }, [picture('effect/spark')])),
  ],
  animations: {
    qipao_chuxian: together(on('skin', pop(0.5)), ...drops(false)),
    qipao_idle: endless(together(on('skin', { ...pulse(2.2, 1.03) }), ...drops(false))),
    qipaoi_baokai: together(
      on(
        'skin',
        clip('burst', 0.45, {
          scale: [
            [0, 1],
            [0.3, 1.2, 'quadOut'],
          ],
          opacity: [
            [0.25, 1],
            [0.32, 0],
          ],
        }),
      ),
      ...drops(true),
    ),
  },
};
/** What is left of the bubble flies apart. */
function drops(fly: boolean) {
  return Array.from({ length: 8 }, (_, i) => {
    const turn = (i * Math.PI) / 4;
    const way = (by: number) => [[0.3, 90 * by] as const, [1, 170 * by, 'quadOut'] as const];
    return on(
      `drop${i}`,
      clip('drop', 0.45, {
        x: way(Math.sin(turn)),
        y: way(Math.cos(turn)),
        opacity: fly
          ? [
              [0.29, 0],
              [0.3, 1],
              [1, 0],
            ]
          : always(0),
      }),
    );
  });
}

export default prefab(() => {
  const [boxSkeleton, bubbleSkeleton] = [make(Skeleton, { data: box }), make(Skeleton, { data: bubble })];
  const [btnOpen, btnClose] = [make(ButtonFixed, { pressedScale: 0.96 }), make(ButtonFixed)];
  const time = label('', { fontSize: 30, color: colors.white, overflow: 'shrink' });
  const boxCd = node('time', { y: -92, size: [170, 50] }, [
    sliced('ui/pill'),
    node('clock', { x: -58, size: [38, 38] }, [picture('icon/clock')]),
    node('left', { x: 16, size: [112, 40] }, time),
  ]);
  return node('dj_reward_box', { size: [250, 250] }, [
    make(DjRewardBox, { btnClose, btnOpen, boxSkeleton, bubbleSkeleton, boxCd, lbCd: time }),
    node('open', { size: [240, 240] }, [
      btnOpen,
      node('box', { y: -4 }, [boxSkeleton]),
      node('bubble', {}, [bubbleSkeleton]),
    ]),
    boxCd,
    node('close', { x: 100, y: 96, size: [64, 64] }, [btnClose, picture('ui/close')]),
  ]);
});
