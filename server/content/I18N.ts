import { frameTexts } from './AvatarFrame.ts';
import { allPacks } from './allPacks.ts';
import { bingoTexts } from './bingo.ts';
import { cardTexts } from './cards.ts';
import { chains, type Text } from './chains.ts';
import { suitTexts } from './DressSuit.ts';
import { estateTexts } from './estate.ts';
import { galleryTexts } from './galleryGroups.ts';
import { jigsawTexts } from './jigsaw.ts';
import { letterTexts } from './letters.ts';
import { noticeTexts } from './noticeTexts.ts';
import { packTexts } from './packs.ts';
import { petTexts } from './pets.ts';
import type { Rows } from './Rows.ts';
import { regionTexts } from './starRanks.ts';
import { storyTexts } from './storyTexts.ts';
import { thingTexts } from './Thing.ts';
import { treasureTexts } from './treasureGoods.ts';

const row = (Key: string, [chinese, english]: Text): Rows<'I18N'>[number] => ({
  Key,
  Lang: [
    { Name: 'zh-cn', Val: chinese },
    { Name: 'en-us', Val: english },
  ],
});

export const I18N: Rows<'I18N'> = [
  ...Object.entries({
    ...estateTexts,
    ...storyTexts,
    ...noticeTexts,
    ...galleryTexts,
    ...letterTexts,
    ...bingoTexts,
    ...jigsawTexts,
    ...treasureTexts,
    ...frameTexts,
    ...petTexts,
    ...regionTexts,
    ...packTexts(allPacks),
    ...cardTexts,
    ...suitTexts,
    ...thingTexts,
  }).map(([key, text]) => row(key, text)),
  ...chains.flatMap(({ category, firstId, name, text, levels }) => [
    row(`category.${category}`, name),
    row(`category.${category}.text`, text),
    ...levels.map((level, i) => row(`thing.${firstId + i}`, level)),
  ]),
];
