/*
 * Holds the fixed list of guests and picks one for an order by the merge chain of the thing asked
 * for. The pick prefers someone who likes the chain, then anybody who isn't present, and at last
 * the first of the list. It uses no chance and keeps no state, so the same chain with the same
 * guests present gives the same guest.
 */
import type { FrameName } from '../engine/frames.gen.ts';
import type { TextPair as Text } from '../ui/i18n/textOf.ts';

/** Somebody who looks over the fence and wants something. */
export interface Guest {
  readonly picture: FrameName;
  /**
   * In the entries below the first text is Chinese and the second English; the thanks keep to the
   * same order.
   */
  readonly name: Text;
  /** the merge chains of what he likes */
  readonly chains: readonly number[];
  readonly thanks: readonly Text[];
}

/**
 * The order matters. The first entry is the last resort, and the position among the free guests
 * decides who comes for a chain that nobody free likes, so moving or adding entries changes those
 * picks. No chain stands with two guests; if one did, the earlier free guest would get it.
 */
const guests: readonly Guest[] = [
  {
    picture: 'guest/fox',
    name: ['小橘', 'Ginger'],
    chains: [1],
    thanks: [
      ['甜得像做梦！', 'Sweet as a dream!'],
      ['就尝一口……没了。', 'Just one bite... all gone.'],
      ['我的尾巴也在笑！', 'Even my tail is smiling!'],
    ],
  },
  {
    picture: 'guest/panda',
    name: ['珠珠', 'ZhuZhu'],
    chains: [5],
    thanks: [
      ['跟竹子一样好！', 'As good as bamboo!'],
      ['我正在慢慢高兴。', "I'm getting happy. Slowly."],
      ['抱一个？', 'Hug?'],
    ],
  },
  {
    picture: 'guest/bear',
    name: ['憨憨', 'Bumble'],
    chains: [8, 30],
    thanks: [
      ['比蜂蜜还好！', 'Better than honey!'],
      ['冬天我会梦见它。', "I'll dream of it all winter."],
      ['小心，熊抱来了！', 'Watch out, bear hug!'],
    ],
  },
  {
    picture: 'guest/rabbit',
    name: ['跳跳', 'Hopkin'],
    chains: [14],
    thanks: [
      ['谢谢谢谢谢谢！', 'Thanks, thanks, thanks!'],
      ['咔嚓！真脆！', 'Crunch! Perfect!'],
      ['我高兴得停不下来！', "I can't stop hopping!"],
    ],
  },
  {
    picture: 'guest/frog',
    name: ['呱老师', 'Maestro Croak'],
    chains: [2],
    thanks: [
      ['呱！再来一首！', 'Ribbit! Encore!'],
      ['这个音，对了！', "Now that's the right note!"],
      ['我要为你写首歌。', "I'll write you a song."],
    ],
  },
  {
    picture: 'guest/owl',
    name: ['咕咕教授', 'Professor Hoot'],
    chains: [4, 17],
    thanks: [
      ['满分，加一颗星！', 'Full marks, and a star!'],
      ['书上说：要道谢。', 'My book says: thank you!'],
      ['今晚不睡了，看书！', "I'll read all night!"],
    ],
  },
  {
    picture: 'guest/penguin',
    name: ['小石子', 'Pebble'],
    chains: [22],
    thanks: [
      ['酷。非常酷。', 'Cool. Very cool.'],
      ['我要一路滑回家！', "I'll slide all the way home!"],
      ['送你我最好的石子。', 'Here, my very best pebble.'],
    ],
  },
  {
    picture: 'guest/hedgehog',
    name: ['针针', 'Thimble'],
    chains: [25, 23],
    thanks: [
      ['正合身！', 'A perfect fit!'],
      ['谢谢！先别抱我。', 'Thanks! Better not hug me.'],
      ['每一针我都喜欢！', 'I love every stitch!'],
    ],
  },
  {
    picture: 'guest/cook',
    name: ['香香师傅', 'Chef Saffron'],
    chains: [16, 29],
    thanks: [
      ['香！再来一勺！', 'Mmm! One more spoonful!'],
      ['汤也说谢谢你。', 'The soup says thank you.'],
      ['梅子奶奶最爱这个！', "That's Granny's favourite!"],
    ],
  },
  {
    picture: 'guest/farmer',
    name: ['萝卜伯伯', 'Farmer Beet'],
    chains: [12, 33],
    thanks: [
      ['长得真水灵！', 'Fresh as the morning!'],
      ['我的牛也说谢谢。', 'My cow says thanks, too.'],
      ['我把它戴在帽子上！', "It's going on my hat!"],
    ],
  },
  {
    picture: 'guest/painter',
    name: ['点点', 'Dot'],
    chains: [27],
    thanks: [
      ['这颜色会唱歌！', 'What a singing colour!'],
      ['别动，我画下来！', "Hold still, I'll paint you!"],
      ['我把你画进画里了。', "You're in my picture now!"],
    ],
  },
  {
    picture: 'guest/captain',
    name: ['月月船长', 'Captain Luna'],
    chains: [9],
    thanks: [
      ['高兴得飞起来了！', 'Out of this world!'],
      ['收到，收到，谢谢！', 'Roger that. And thank you!'],
      ['在月亮上也看得见！', 'I can see it from the moon!'],
    ],
  },
  {
    picture: 'guest/fireman',
    name: ['雨叔', 'Mr Drizzle'],
    chains: [15],
    thanks: [
      ['来得比我还快！', "You're faster than I am!"],
      ['警报解除，谢谢！', 'All clear. Thank you!'],
      ['我的靴子也高兴！', 'Even my boots are happy!'],
    ],
  },
  {
    picture: 'guest/detective',
    name: ['眯眯探长', 'Inspector Peep'],
    chains: [24, 32],
    thanks: [
      ['果然是你，好心人！', 'Aha! It was you. So kind!'],
      ['线索！奶奶来过。', 'A clue! Granny was here.'],
      ['此案已破，谢谢！', 'Case closed. Thank you!'],
    ],
  },
  {
    picture: 'guest/grandpa',
    name: ['滴答爷爷', 'Grandpa Ticktock'],
    chains: [19, 34],
    thanks: [
      ['我小时候也有一个！', 'I had one just like it!'],
      ['我又变回七岁了！', "I'm seven again!"],
      ['准时，真准时！', 'Right on time!'],
    ],
  },
  {
    picture: 'guest/wizard',
    name: ['哎呀法师', 'Wizard Oops'],
    chains: [20, 21],
    thanks: [
      ['哎呀，成功了！', 'Oops! It worked!'],
      ['没事，胡子会长回来。', 'Beards grow back, you know.'],
      ['变！变！变……谢谢！', 'Abraca... thank you!'],
    ],
  },
];

/** Who asks for a thing of a chain: somebody who likes it, if he isn't there already. */
export function guestFor(chain: number, present: readonly Guest[]): Guest {
  // Compared by identity, so those present have to be the very objects of this list; a copy with
  // the same name would count as absent.
  const free = guests.filter((guest) => !present.includes(guest));
  // Chain 5 brings the panda while he is free. If he is present, 15 are left and 5 % 15 = 5 picks
  // the penguin, who has moved up to that index. Chain 3 is liked by nobody: with all 16 free, 3 %
  // 16 = 3 picks the rabbit. When nobody is free, the remainder by 0 is NaN, the lookup gives
  // undefined and the fox comes, though he is then there twice.
  return free.find(({ chains }) => chains.includes(chain)) ?? free[chain % free.length] ?? guests[0]!;
}
