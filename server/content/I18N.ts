/*
 * Gathers the texts of all these modules into one table, with a Chinese and an English value for
 * each key. Most modules bring finished keys; the names of chains and their levels get their keys
 * here.
 */
import { bingoTexts } from './activities/bingo.ts';
import { jigsawTexts } from './activities/jigsaw.ts';
import { treasureTexts } from './activities/treasureGoods.ts';
import { chains, type Text } from './board/chains.ts';
import { thingTexts } from './board/Thing.ts';
import { cardTexts } from './collections/cards.ts';
import { suitTexts } from './collections/DressSuit.ts';
import { galleryTexts } from './collections/galleryGroups.ts';
import { petTexts } from './collections/pets.ts';
import { estateTexts } from './estate/estate.ts';
import type { Rows } from './Rows.ts';
import { frameTexts } from './social/AvatarFrame.ts';
import { letterTexts } from './social/letters.ts';
import { noticeTexts } from './social/noticeTexts.ts';
import { regionTexts } from './social/starRanks.ts';
import { allPacks } from './store/allPacks.ts';
import { packTexts } from './store/packFormat.ts';
import { storyTexts } from './story/storyTexts.ts';

/**
 * A Text is a pair with Chinese first; swapping the two would put each under the wrong language.
 */
const row = (Key: string, [chinese, english]: Text): Rows<'I18N'>[number] => ({
  Key,
  Lang: [
    { Name: 'zh-cn', Val: chinese },
    { Name: 'en-us', Val: english },
  ],
});

/**
 * Within the spread object a repeated key keeps only its last text, but the chain rows are
 * appended afterwards, so a key used in both parts would give two rows. A chain with firstId 2111
 * names its third level thing.2113.
 */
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
