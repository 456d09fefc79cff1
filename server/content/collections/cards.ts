/*
 * Holds the card collection as nested data, together with the helpers that turn it into ids,
 * types, rewards and texts. No card states its own id: `cardId` works it out from the group's and
 * the card's position, and the Card rows, the CardGroup rows and the texts all call it with the
 * same indices, which keeps them in step. Stars decide a card's type and reward. The boxes are a
 * separate record, tied to the cards only by their odds per star. All of it is built once, when
 * the module loads, so the order of the constants matters.
 */
import { CardType, PropertyType, UniPropType } from '../../../src/net/schema/enums.ts';
import type { UniProp } from '../../../src/net/schema/gen/gamesrv.ts';
import type { Text } from '../board/chains.ts';
import { currency } from '../rewards.ts';
import { Frame, frameReward } from '../social/AvatarFrame.ts';
import { PetSkin, petSkin } from './pets.ts';

// Granny Plum sends a picture with every postcard. She thinks that she is abroad; all of it is her own estate.

interface Group {
  /**
   * `cardTexts` stores it under `cards.1`, `cards.2` and so on, the key that the CardGroup row
   * carries as its Name. Chinese comes first and English second, here as in the cards' names and
   * texts.
   */
  name: Text;
  /** where the estate has to be */
  chapter: readonly [stage: number, chapter: number];
  /**
   * Hex colour with its leading #, handed on unchanged as the row's RibbonColor.
   */
  ribbon: string;
  /**
   * Handed on as OutlineColor; in every group below it is a darker shade of the ribbon.
   */
  outline: string;
  /**
   * For the group as a whole, apart from what its single cards give through `cardRewards`. Three
   * of the nine groups give a pet skin here, the other six an avatar frame.
   */
  reward: Partial<UniProp>;
  /**
   * Stars must be a whole number from 1 to 5, although the type takes any number: `cardRewards`
   * has no entry beyond these, so a card with 6 stars would get a row whose Reward is undefined. A
   * card's place in the list is part of its id, so a new one belongs at the end; put in the
   * middle, it would shift the ids of all cards after it, and with them their text keys.
   */
  cards: readonly (readonly [stars: number, name: Text, text: Text])[];
}

/**
 * Has to stand above `cardRewards`, which calls it while the module loads; a `const` arrow
 * function that is called before its own line has run throws.
 */
const diamonds = (count: number) => currency(PropertyType.Diamond, count);

/**
 * The order is part of the data. A group's index gives its ID and the hundreds of its card ids, so
 * moving a group renumbers its cards. The first group also sets `collectionOpensAt`, so it has to
 * be one with the earliest chapter; the chapters below never go backwards. Each group has nine
 * cards with 1, 1, 1, 2, 2, 3, 3, 4 and 5 stars. By `cardRewards` that makes 3 × 10 + 2 × 20 = 70
 * gold, 2 × 5 = 10 power and 3 + 8 = 11 diamonds per group, or 630, 90 and 99 for all nine.
 */
export const cardGroups: readonly Group[] = [
  {
    name: ['花园小径', 'Garden Path'],
    chapter: [1, 2],
    ribbon: '#5da94a',
    outline: '#2f6b28',
    reward: frameReward(Frame.Roses),
    cards: [
      [
        1,
        ['玫瑰花篱', 'Rose Hedge'],
        ['这里的玫瑰见人就鞠躬，跟我家的一样有礼貌。', 'The roses here bow to everyone. As polite as mine!'],
      ],
      [
        1,
        ['瓢虫散步', 'Ladybird Walk'],
        ['它有七个点。我数了两遍，它等了我两遍。', 'Seven spots. I counted twice, and it waited twice.'],
      ],
      [
        1,
        ['蜗牛信使', 'Snail Post'],
        ['当地的邮差。寄得慢，可从来没寄错过。', 'The local postman. Slow, but never once wrong.'],
      ],
      [
        2,
        ['向日葵', 'Sunflower'],
        ['它一直看着太阳，我一直看着它。脖子酸。', 'It watches the sun, I watch it. Both our necks hurt.'],
      ],
      [2, ['蜜蜂学堂', 'Bee School'], ['第一课：嗡。第二课：再嗡一次。', 'Lesson one: buzz. Lesson two: buzz again.']],
      [
        3,
        ['会唱歌的花盆', 'Singing Pot'],
        ['每到四点就唱。这习惯我好像在哪儿见过。', "It sings at four o'clock. Now where have I heard that?"],
      ],
      [
        3,
        ['刺猬午睡', 'Hedgehog Nap'],
        ['请勿打扰。也请勿拥抱。', 'Please do not disturb. Please do not hug, either.'],
      ],
      [
        4,
        ['蝴蝶舞会', 'Butterfly Ball'],
        ['没有请柬也能进。我带了一把糖。', 'No invitation needed. I brought some sugar.'],
      ],
      [
        5,
        ['老喷泉', 'The Old Fountain'],
        ['和我家那座一模一样，连缺的那块砖都一样！', 'Exactly like mine at home, down to the missing brick!'],
      ],
    ],
  },
  {
    name: ['甜蜜厨房', 'Sweet Kitchen'],
    chapter: [1, 2],
    ribbon: '#ee6f66',
    outline: '#9c2f35',
    reward: frameReward(Frame.Sweets),
    cards: [
      [1, ['第一锅松饼', 'First Pancakes'], ['第一张总是给锅吃的。', 'The first one always belongs to the pan.']],
      [1, ['蜂蜜罐', 'Honey Pot'], ['盖子上写着“别舔”。写晚了。', 'The lid says "do not lick". It says so too late.']],
      [
        1,
        ['早餐面包', 'Morning Rolls'],
        ['一百个杯子，就得配一百个面包卷。', 'A hundred cups ask for a hundred rolls.'],
      ],
      [2, ['饼干小客人', 'Cookie Guest'], ['它只吃了一块。一块非常大的。', 'It ate only one. A very large one.']],
      [2, ['双人下午茶', 'Tea for Two'], ['我倒了两杯。总会有人来的。', 'I poured two cups. Somebody always comes.']],
      [
        3,
        ['樱桃派', 'Cherry Pie'],
        ['窗台上晾着。现在窗台上没有了。', 'It was cooling on the sill. The sill is empty now.'],
      ],
      [
        3,
        ['厨房里的猫', 'Kitchen Cat'],
        ['它说鱼是自己跳进碗里的。', 'It says that the fish jumped into the bowl by itself.'],
      ],
      [4, ['冰淇淋塔', 'Ice Cream Tower'], ['五层。第六层在我手上。', 'Five floors. The sixth is on my hand.']],
      [
        5,
        ['盛宴蛋糕', 'The Feast Cake'],
        ['蜡烛数目保密。请多带几个人来吹。', 'The number of candles is a secret. Bring friends to blow.'],
      ],
    ],
  },
  {
    name: ['荷塘夏日', 'Lily Pond'],
    chapter: [1, 3],
    ribbon: '#2fa6a0',
    outline: '#136460',
    reward: petSkin(PetSkin.Daisy),
    cards: [
      [1, ['青蛙合唱', 'Frog Choir'], ['都很投入，都不在调上。', 'All with feeling, none in tune.']],
      [
        1,
        ['小鸭学游泳', 'First Swim'],
        ['它以为自己在走路，水不同意。', 'It thought it was walking. The water thought otherwise.'],
      ],
      [1, ['睡莲', 'Water Lily'], ['睡到中午才开，我们很合得来。', 'It opens at noon. We get on very well.']],
      [
        2,
        ['水獭的午餐', "Otter's Lunch"],
        ['它仰着吃饭，不用桌子，也不用洗碗。', 'It dines on its back: no table, no washing up.'],
      ],
      [2, ['大鹅散步', 'Goose March'], ['我给它让路。谁都给它让路。', 'I let it pass. Everyone lets it pass.']],
      [3, ['河狸工程师', 'Beaver Works'], ['图纸是啃出来的。', 'The plans were drawn with teeth.']],
      [
        3,
        ['天鹅来信', 'Swan Letter'],
        ['信封上只写了“给你”。我就拆了。', 'The envelope said "for you". So I opened it.'],
      ],
      [
        4,
        ['火烈鸟之舞', 'Flamingo Dance'],
        ['一只脚就够了，另一只留着明天跳。', 'One leg will do. The other is for tomorrow.'],
      ],
      [
        5,
        ['聪明的乌龟', 'The Wise Turtle'],
        ['我问路，它说：“你已经到了。”怪脾气。', 'I asked the way. "You are there," it said. Odd fellow.'],
      ],
    ],
  },
  {
    name: ['静谧森林', 'Quiet Woods'],
    chapter: [1, 3],
    ribbon: '#7d8f34',
    outline: '#46531a',
    reward: frameReward(Frame.Leaves),
    cards: [
      [1, ['蘑菇圈', 'Mushroom Ring'], ['站进去许了个愿：想喝茶。', 'I stood in it and made a wish. It was tea.']],
      [
        1,
        ['坚果仓库', 'Nut Store'],
        ['他忘了藏在哪儿。我也忘了，我们一起找。', 'He has forgotten where it is. So have I. We are looking together.'],
      ],
      [
        1,
        ['黎明的狐狸', 'Fox at Dawn'],
        ['它起得早，我睡得晚，在路上碰见了。', 'It rose early, I was up late. We met halfway.'],
      ],
      [2, ['猫头鹰塔', 'Owl Tower'], ['借书三十年了，从不催我。', 'Thirty years overdue, and never a reminder.']],
      [
        2,
        ['小熊与蜂蜜', 'Bear and Honey'],
        ['我们分了：它拿蜂蜜，我拿勺子。', 'We shared: the bear took the honey, I took the spoon.'],
      ],
      [
        3,
        ['雾中小鹿', 'Deer in the Mist'],
        ['雾散了，它还在，大概也迷路了。', 'The mist left, the deer stayed. Lost too, I think.'],
      ],
      [
        3,
        ['篝火之夜', 'Camp Fire'],
        ['讲了个鬼故事，鬼笑得最大声。', 'I told a ghost story. The ghost laughed the loudest.'],
      ],
      [
        4,
        ['浣熊的宝藏', "Raccoon's Hoard"],
        ['三把茶匙是我的。我没说破。', 'Three of the teaspoons are mine. I said nothing.'],
      ],
      [
        5,
        ['独角兽林地', 'Unicorn Glade'],
        ['它问我是不是真的。我也想问。', 'It asked whether I was real. I was about to ask the same.'],
      ],
    ],
  },
  {
    name: ['海边假日', 'Seaside Days'],
    chapter: [2, 1],
    ribbon: '#3a93d8',
    outline: '#1a5588',
    reward: frameReward(Frame.Sea),
    cards: [
      [1, ['沙滩小蟹', 'Sand Crab'], ['横着走，却总是比我先到。', 'It walks sideways and still arrives before me.']],
      [
        1,
        ['贝壳之歌', 'Shell Song'],
        ['贴近耳朵，能听见有人喊开饭。', 'Hold it to your ear: somebody is calling for lunch.'],
      ],
      [
        1,
        ['遮阳伞下', 'Beach Shade'],
        ['伞归我，影子大家一起用。', 'The umbrella is mine. The shade is for everyone.'],
      ],
      [2, ['章鱼杂耍', 'Octopus Play'], ['八只手，一个球也没接住。', 'Eight arms, and it dropped the only ball.']],
      [
        2,
        ['小帆船', 'Little Sailor'],
        ['船长三岁，船员是只鸭子。', 'The captain is three years old. The crew is a duck.'],
      ],
      [3, ['珊瑚花园', 'Coral Garden'], ['终于有个不用浇水的花园了。', 'At last, a garden that needs no watering.']],
      [3, ['海豚竞速', 'Dolphin Race'], ['都说自己第一，也都没说谎。', 'Both claim to have won. Neither is lying.']],
      [
        4,
        ['鲸鱼喷泉', 'Whale Fountain'],
        ['比我家那座高一点，就一点点。', 'Taller than my fountain at home. Slightly.'],
      ],
      [
        5,
        ['海边宝箱', 'Washed Ashore'],
        ['里面是我去年寄出的请柬。巧了！', 'Inside were invitations I posted last year. Fancy that!'],
      ],
    ],
  },
  {
    name: ['星夜', 'Starry Night'],
    chapter: [2, 1],
    ribbon: '#5a55c0',
    outline: '#2c2870',
    reward: frameReward(Frame.Night),
    cards: [
      [1, ['月牙儿', 'Moon Slice'], ['有人咬过一口。不是我。', 'Somebody took a bite. It was not me.']],
      [1, ['瞌睡小羊', 'Sleepy Sheep'], ['它数我，数到一就睡着了。', 'It counted me, and fell asleep at one.']],
      [
        1,
        ['纸灯笼', 'Paper Lantern'],
        ['外国人也会给晚归的人留灯。', 'They leave a light on for latecomers here, too.'],
      ],
      [
        2,
        ['落下的星星', 'Fallen Star'],
        ['放进水桶里，第二天还给了天。', 'I kept it in a bucket and gave it back the next evening.'],
      ],
      [
        2,
        ['望远镜山丘', 'Telescope Hill'],
        ['看见一座庄园，亮着灯，真像我家。', 'I saw an estate with all its lights on. So like mine!'],
      ],
      [
        3,
        ['夜行小蝙蝠', 'Night Flyer'],
        ['它倒着看世界，所以老说我在天上。', 'It sees the world upside down and calls me a bird.'],
      ],
      [
        3,
        ['星环世界', 'Ringed World'],
        ['那圈是轨道，不是茶渍。我擦过了。', 'The ring is not a tea stain. I did try to wipe it off.'],
      ],
      [4, ['火箭邮差', 'Rocket Post'], ['快得很，就是从不停下来送信。', 'Very fast. It just never stops to deliver.']],
      [
        5,
        ['彗星心愿', 'Comet Wish'],
        ['我许愿大家都来喝茶。你许了什么？', 'I wished for everyone to come to tea. And you?'],
      ],
    ],
  },
  {
    name: ['夏日游园会', 'Summer Fair'],
    chapter: [2, 2],
    ribbon: '#d8569b',
    outline: '#862a5c',
    reward: petSkin(PetSkin.Scarf),
    cards: [
      [1, ['爆米花时间', 'Popcorn Hour'], ['一粒玉米，一次惊喜。', 'One grain of corn, one surprise.']],
      [
        1,
        ['气球小摊', 'Balloon Stall'],
        ['我买了一个，飞了一路。说来话长。', 'I bought one and flew off. It is a long story.'],
      ],
      [
        1,
        ['鼓声响起', 'Drum Roll'],
        ['咚咚咚！……然后大家忘了要宣布什么。', 'Drrrum! ... And nobody knew what to announce.'],
      ],
      [
        2,
        ['旋转木马', 'Wooden Horse'],
        ['跑了一下午，还在原地，真是匹好马。', 'It ran all afternoon and got nowhere. A fine horse.'],
      ],
      [
        2,
        ['小小木偶', 'Little Puppets'],
        ['一个里面还有一个，最小的那个在打哈欠。', 'One inside another. The smallest one is yawning.'],
      ],
      [3, ['糖果铺', 'Candy Shop'], ['只看看。看了三斤。', 'I was only looking. Two bags of looking.']],
      [
        3,
        ['傍晚的琴声', 'Evening Tune'],
        ['他只会一首曲子，幸好我们都爱听。', 'He knows a single tune. Luckily we all love it.'],
      ],
      [
        4,
        ['摩天轮', 'The Big Wheel'],
        ['在最高处，我看见了我的晾衣绳？', 'From the top I could see ... my own washing line?'],
      ],
      [
        5,
        ['马戏之星', 'Circus Star'],
        ['今晚的明星是一只不肯谢幕的狗。', "Tonight's star is a dog who won't leave the stage."],
      ],
    ],
  },
  {
    name: ['冬日小镇', 'Snowy Town'],
    chapter: [2, 2],
    ribbon: '#5aa8e0',
    outline: '#2a6699',
    reward: frameReward(Frame.Winter),
    cards: [
      [
        1,
        ['雪人来了', 'Snowman'],
        ['请他进屋喝茶，他说改天，等冷一点。', 'I asked him in for tea. "On a colder day," he said.'],
      ],
      [
        1,
        ['暖手套', 'Warm Gloves'],
        ['左手织了两只，右手在口袋里。', 'I knitted two left ones. The right hand has a pocket.'],
      ],
      [1, ['溜冰小湖', 'Skating Lake'], ['站着是艺术，坐下是速度。', 'Standing is an art. Sitting down goes faster.']],
      [2, ['企鹅散步', 'Penguin Walk'], ['穿得比我还正式。', 'Better dressed than I am.']],
      [2, ['热可可', 'Hot Cocoa'], ['茶之外，我只承认它。', 'The only drink besides tea that I recognise.']],
      [3, ['雪橇坡', 'Sledge Hill'], ['下去十秒，上来一小时，值。', 'Ten seconds down, one hour up. Worth it.']],
      [
        3,
        ['海豹的假期', "Seal's Holiday"],
        ['它的计划：躺着。目前进展顺利。', 'Its plan is to lie down. All is going well.'],
      ],
      [
        4,
        ['北极之梦', 'Polar Dream'],
        ['它在梦里捉鱼，尾巴一直在动。', 'It catches fish in its sleep. You can tell by the tail.'],
      ],
      [
        5,
        ['灯火之树', 'Tree of Lights'],
        ['一百盏灯，一盏也没灭。是谁在等我呢？', 'A hundred lights, all burning. Who can they be waiting for?'],
      ],
    ],
  },
  {
    name: ['远方', 'Far Away'],
    chapter: [3, 1],
    ribbon: '#e98a3a',
    outline: '#944a14',
    reward: petSkin(PetSkin.Postboy),
    cards: [
      [
        1,
        ['收好的行李', 'Packed Bag'],
        ['茶壶、茶杯、茶叶。牙刷下次带。', 'Teapot, cups, tea. The toothbrush comes next time.'],
      ],
      [1, ['纸风筝', 'Paper Kite'], ['线在我手里，主意在风手里。', 'I hold the string. The wind holds the opinions.']],
      [
        1,
        ['山间列车', 'Hill Train'],
        ['它喘得比我还响，我们互相鼓劲。', 'It puffs louder than I do. We cheer each other on.'],
      ],
      [2, ['骆驼茶歇', 'Camel Tea'], ['喝了一壶，能走一星期。我也想。', 'One pot lasts it a week. How I envy that.']],
      [
        2,
        ['鹦鹉向导', 'Parrot Guide'],
        ['“往左！往左！”它只会这一句。', '"Turn left! Turn left!" It knows no other words.'],
      ],
      [3, ['小火山', 'Little Volcano'], ['正好把水烧开。', 'Just right to boil the kettle.']],
      [
        3,
        ['大象之路', 'Elephant Road'],
        ['它记得每个人，还问起我家的狗。', 'It remembers everyone. It even asked after my dog.'],
      ],
      [4, ['云端飞行', 'Cloud Flyer'], ['四点以前回家！这回是真的。', 'Home by four! This time I mean it.']],
      [
        5,
        ['云上城堡', 'Cloud Castle'],
        ['主人不在家，我先替他们把灯点上。', "The owners are out. I'll leave a light on for them."],
      ],
    ],
  },
];

/** The collection opens with its first group. */
export const collectionOpensAt = cardGroups[0]!.chapter;

/**
 * Both arguments count from zero: the first card of the first group is (0 + 1) * 100 + 0 + 1 =
 * 101, and the last card of the ninth group is 909. Pass the index in `cardGroups`, not the ID of
 * a CardGroup row, which is already one higher. Ids stay unique as long as no group has more than
 * 100 cards; a 101st in the first group would get 201, which belongs to the first card of the
 * second.
 */
export const cardId = (group: number, i: number) => (group + 1) * 100 + i + 1;

/** What a card's first copy lets its owner claim, by its stars. */
export const cardRewards: { readonly [stars: number]: Partial<UniProp> } = {
  1: currency(PropertyType.Gold, 10),
  2: currency(PropertyType.Gold, 20),
  3: currency(PropertyType.Power, 5),
  4: diamonds(3),
  5: diamonds(8),
};
/**
 * Only exactly five stars make a card golden, which is one card in each group; any other number,
 * even one outside 1 to 5, counts as normal.
 */
export const typeOfCard = (stars: number) => (stars === 5 ? CardType.CardTypeGolden : CardType.CardTypeNormal);

/**
 * The boxes by their ids, which are also their pictures'. The odds are those of one to five stars for each card, in
 * percent.
 */
export const cardBoxes: { readonly [id: number]: { cards: number; odds: readonly number[] } } = {
  1: { cards: 2, odds: [58, 28, 10, 3, 1] },
  2: { cards: 3, odds: [45, 32, 16, 5, 2] },
  3: { cards: 4, odds: [30, 32, 24, 10, 4] },
  4: { cards: 5, odds: [15, 27, 32, 17, 9] },
};
/**
 * A reward of `Num` boxes of one kind, a single one unless told otherwise. The id is not checked
 * against `cardBoxes`, so the caller has to pass one of its keys, 1 to 4. It goes out a second
 * time as ImageID, so a new box needs a picture with the same number. Each list of odds above adds
 * up to 100 and applies per card: box 1 brings 2 × 1 % = 0.02 five-star cards on average, box 4
 * brings 5 × 9 % = 0.45.
 */
export const cardBox = (id: number, Num = 1): Partial<UniProp> => ({
  Type: UniPropType.UniPropTypeBox,
  ID: id,
  Num,
  ImageID: id,
});

/**
 * One entry for each group and two for each card, 9 + 2 × 81 = 171 in all. The keys have to equal
 * what the CardGroup and Card rows put into Name and Description: `cards.1` is the first group,
 * `card.101` its first card and `card.101.text` what is written about that card. The inner
 * `flatMap` is spread so that group and card entries lie side by side as key and value pairs,
 * since the outer one takes away just one level of nesting. If two cards ever shared an id, the
 * later text would silently replace the earlier.
 */
export const cardTexts: Record<string, Text> = Object.fromEntries(
  cardGroups.flatMap(({ name, cards }, group) => [
    [`cards.${group + 1}`, name],
    ...cards.flatMap(([, own, text], i) => [
      [`card.${cardId(group, i)}`, own],
      [`card.${cardId(group, i)}.text`, text],
    ]),
  ]),
);
