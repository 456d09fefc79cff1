/*
 * Holds the letters that reach a player's mailbox and turns them, together with the mail for
 * unclaimed prizes and the receipt, into one table of texts by key. A letter hangs on an event or
 * on the waking of a place, and that trigger also makes its key, so whoever sends a letter finds
 * its words through letterKey. Bodies pass through the signing function, which adds the writer's
 * name in both languages, while titles stay as they are. The rankings' letters in starRanks.ts are
 * signed by it, too.
 */
import type { Text } from '../board/chains.ts';

/**
 * A letter sets exactly one of "when" and "after", though the type doesn't enforce it. With both,
 * the key would be made from "when" alone; with neither, it would be "letter.undefined".
 */
interface Letter {
  /** the day that brings it to everybody */
  when?: 'welcome' | 'invited' | 'rain' | 'return';
  /** the place whose waking sends it to the one who woke it */
  after?: string;
  /**
   * Tied to the keys of the table below, so a letter can't name a writer who has no signature.
   */
  from: keyof typeof people;
  /**
   * Amounts by currency, in any mix: the letter after the castle brings 20 diamonds and 50 power.
   */
  gift: { power?: number; gold?: number; diamond?: number };
  title: Text;
  /**
   * Written without the signature, which is added when letterTexts is built; a name put here would
   * appear twice.
   */
  text: Text;
}

/**
 * The check with "satisfies" makes sure that each writer has a name in both languages, yet keeps
 * the keys exact. A plain annotation as Record<string, Text> would widen them to string, and then
 * a misspelt writer would compile.
 */
const people = {
  dog: ['球球', 'Fluffy'],
  boy: ['阿乐', 'Leo'],
  granny: ['梅子奶奶', 'Granny Plum'],
} as const satisfies Record<string, Text>;

/**
 * No two letters may share a trigger. The trigger is the key, so in letterTexts the later letter
 * would replace both the title and the body of the earlier one. Apart from that, the order here
 * makes no difference to the texts.
 */
export const letters: readonly Letter[] = [
  {
    when: 'welcome',
    from: 'dog',
    gift: { power: 30 },
    title: ['欢迎回家！', 'Welcome home!'],
    text: [
      '汪！信箱也醒了！我往里面放了一份礼物。没有舔过。几乎没有。',
      "Woof! The mailbox is awake, too! I put a present in it for you. I didn't lick it. Well, hardly.",
    ],
  },
  {
    when: 'invited',
    from: 'boy',
    gift: { power: 40, gold: 60 },
    title: ['朋友的朋友，就是邻居', "A friend's friend is a neighbour"],
    text: [
      '您好！是您的朋友请您来的。严格来说，见面礼应该当面给，可是信箱比我跑得快。',
      'Good day! A friend of yours invited you here. Strictly speaking, a welcome present is handed over in person, but the mailbox is faster than I am.',
    ],
  },
  {
    after: 'arch',
    from: 'granny',
    gift: { gold: 50 },
    title: ['云上来的明信片', 'Postcard from a cloud'],
    text: [
      '亲爱的大家：我正在天上请客人。大雁说来，云说看天气。请把茶热着，我四点就回来！',
      "Dear all, I'm up in the sky, inviting people. The geese said yes. The clouds said it depends on the weather. Keep the tea warm, I'll be back by four!",
    ],
  },
  {
    after: 'house',
    from: 'boy',
    gift: { power: 20, gold: 50 },
    title: ['老屋有信箱了', 'The house has a letter box'],
    text: [
      '您好！老屋的信箱修好了。严格来说，信箱应该收东西，不该送东西。可是它非送不可。',
      'Good day! The house has its letter box back. Strictly speaking, it should take things in, not hand them out. But it insists.',
    ],
  },
  {
    when: 'rain',
    from: 'dog',
    gift: { power: 20 },
    title: ['下雨啦', "It's raining"],
    text: [
      '下雨了，我在家里写信。这个湿湿的爪印就是我的名字。你也别淋湿，喝点热的！',
      "It's raining, so I'm at home, writing letters. The wet paw print is my name. Stay dry, and have something warm!",
    ],
  },
  {
    after: 'windmill',
    from: 'granny',
    gift: { gold: 80 },
    title: ['陌生草地来信', 'From a strange meadow'],
    text: [
      '亲爱的大家：风停了，我就降落了。这片草地很荒，可是很有前途。真该有人来收拾收拾！',
      'Dear all, the wind stopped, so I came down. This meadow is rather wild, but it could be lovely. Somebody really should look after it!',
    ],
  },
  {
    after: 'gate',
    from: 'granny',
    gift: { diamond: 5 },
    title: ['湖边来信', 'From a lake'],
    text: [
      '亲爱的大家：我找到了一片湖，跟我们家的一模一样，连断掉的栈桥都像！只是这里的天鹅爱听我唱歌。',
      "Dear all, I've found a lake, and it looks exactly like ours, broken pier and all! Only the swans here enjoy my singing.",
    ],
  },
  {
    after: 'light',
    from: 'boy',
    gift: { power: 30 },
    title: ['关于邮戳', 'About those postmarks'],
    text: [
      '您好！我查了奶奶的明信片，邮戳上都写着“梅子庄园”。我还以为是邮戳坏了。非常抱歉！',
      'Good day! I have checked Granny\'s postcards. All of them are stamped "Plum Estate". I thought the stamp was broken. I am very sorry!',
    ],
  },
  {
    after: 'hall',
    from: 'granny',
    gift: { gold: 120 },
    title: ['城堡来信', 'From a castle'],
    text: [
      '亲爱的大家：我借住在一座漂亮的城堡里。主人不在家，我给他们留了一盏灯。你们也该留一盏！',
      "Dear all, I'm staying at a beautiful castle. The owners are out, so I've left a light on for them. One always should!",
    ],
  },
  {
    after: 'castle',
    from: 'granny',
    gift: { diamond: 20, power: 50 },
    title: ['谢谢你！', 'Thank you!'],
    text: [
      '亲爱的孩子：多好的茶会！原来我一直在家，只是家太大，我太小。下次出门，请把我拴在茶壶上。',
      'My dear, what a party! So I was home all along. It is a big home, and I am a small granny. Next time I go out, please tie me to the teapot.',
    ],
  },
  {
    when: 'return',
    from: 'dog',
    gift: { power: 40 },
    title: ['你回来啦！', "You're back!"],
    text: [
      '你不在的时候，我把庄园看得好好的。什么都没吃。除了吃的。',
      'I looked after everything while you were away. I ate nothing. Except the food.',
    ],
  },
];

/** the key of a letter's title; its text stands at the same key with ".text" */
export const letterKey = ({ when, after }: Letter) => `letter.${when ?? after}`;

/** A letter's text, and who writes it. */
export function signed([chinese, english]: Text, from: keyof typeof people): Text {
  // Names are stored in the same order as texts, Chinese first and then English, so each half of
  // the body meets its own name.
  const [name, englishName] = people[from];
  // A blank line sets the name apart from the body. For the dog, the English half ends with "—
  // Fluffy".
  return [`${chinese}\n\n—— ${name}`, `${english}\n\n— ${englishName}`];
}

/** By the event that is over. */
export const leftoverTitles = {
  pass: ['赛季结束啦', 'The season is over'],
  treasure: ['寻宝结束啦', 'The hunt is over'],
  bingo: ['宾果结束啦', 'The bingo is over'],
  blindBox: ['昨天的盲盒', "Yesterday's boxes"],
  memorial: ['游园会结束啦', 'The fair is over'],
  makeup: ['活动结束啦', 'The event is over'],
} as const satisfies Record<string, Text>;

/**
 * Signed once and shared, since the letters about leftovers differ only in their titles.
 */
const leftoverText = signed(
  [
    '汪！收摊的时候，我发现你还有奖励没领。我全叼来了，一件没少。口水已经擦掉了。',
    "Woof! While they were packing up, I found prizes that you hadn't claimed. I carried all of them here. The drool is wiped off.",
  ],
  'dog',
);

/**
 * Each entry comes in a pair: the title at its key, and the signed body at the same key with
 * ".text". The letter sent after "arch", for example, fills "letter.arch" and "letter.arch.text",
 * the latter signed by Granny Plum. The prefixes "leftovers.", "receipt" and "letter." keep the
 * three groups from overwriting each other, as a later spread would win on equal keys. An event
 * added to leftoverTitles gets both of its entries here without further work.
 */
export const letterTexts: Record<string, Text> = {
  ...Object.fromEntries(
    Object.entries(leftoverTitles).flatMap(([event, title]): [string, Text][] => [
      [`leftovers.${event}`, title],
      [`leftovers.${event}.text`, leftoverText],
    ]),
  ),
  receipt: ['东西送到了！', 'Delivered!'],
  'receipt.text': signed(
    [
      '您好！您买的东西送到了，我已经替您收好了。严格来说，这封信里什么都没有。它只是来说一声谢谢。',
      'Good day! What you bought has arrived, and I have put it away for you. Strictly speaking, there is nothing in this letter. It only came to say thank you.',
    ],
    'boy',
  ),
  ...Object.fromEntries(
    letters.flatMap((letter): [string, Text][] => [
      [letterKey(letter), letter.title],
      [`${letterKey(letter)}.text`, signed(letter.text, letter.from)],
    ]),
  ),
};
