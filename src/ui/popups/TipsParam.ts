import type { PropertyType } from '../../net/schema/enums.ts';

export interface TipBlock {
  /** 1: a currency's picture beside the tip; 2: the tip alone; 3: the same with an advert button */
  type: 1 | 2 | 3;
  tip: string;
  /** for type 1 */
  iconType?: PropertyType;
  icon?: string;
}

interface Button {
  /** the number of a PropertyType, '' for no picture */
  icon?: string;
  name?: string;
}
export type ButtonBlock = Button &
  (
    | { active: false; func?: undefined }
    | {
        active: true;
        /** runs once, before the dialog closes; a button without it would do nothing at all */
        func(): void;
      }
  );

/** What the hint dialog shows: title, tip, two buttons, and maybe the close button and the count of advert tickets. */
export type TipsParam = readonly [
  title: string,
  tip: TipBlock,
  one: ButtonBlock,
  two: ButtonBlock,
  close?: { active: boolean; func?(): void },
  tickets?: { active: boolean },
];
