/*
 * Supplies the bilingual texts of the story: two names of roles and short talks that belong to
 * numbered tasks. The talks are written as a table from task number to lines in the order they are
 * spoken, and each line is a pair with the Chinese first and the English second. When the module
 * loads, that table is flattened once into a single flat record of text keys, and only this record
 * is exported. A line's position in its list becomes part of its key, so inserting, removing or
 * swapping lines changes which key leads to which text. The lines name no speaker.
 */
import type { Text } from '../board/chains.ts';

/** What people say after a task, line by line, where the client has no texts of its own for it. */
const talks: Readonly<Record<number, Text[]>> = {
  2002: [
    ['我在这儿种过一根骨头。', 'I planted a bone here once.'],
    ['长出来了吗？', 'Did anything come up?'],
    ['只长出了卷心菜。', 'Only cabbages.'],
  ],
  2003: [
    ['母鸡们有信。哪位来签字？', 'A letter for the hens. Who can sign for it?'],
    ['都会签！你看，一地的小叉叉。', 'They all can! See? Little crosses everywhere.'],
    ['比我的字工整多了。', 'Neater than my handwriting.'],
  ],
  2004: [
    ['听，水车在哼歌！', 'Listen, the water wheel is humming!'],
    ['哼的是什么？', 'What is it humming?'],
    ['“哗啦啦，别忘了放糖。”', `"Splish, splash, don't forget the sugar."`],
  ],
  2005: [
    ['你闻！刚出炉的面包！', 'Sniff! Fresh bread!'],
    ['你的尾巴摇得像把扇子。', 'Your tail is going like a fan.'],
    ['我在帮面包放凉。这是工作。', "I'm cooling the bread. It's my job."],
  ],
  2006: [
    ['蜜蜂用跳舞来指路。这只说：往左三步。', 'Bees dance to show the way. This one says: three steps left.'],
    ['一、二、三……蜂蜜！', 'One, two, three... honey!'],
    ['比我的地图还准！', 'That is better than my map!'],
  ],
  2007: [
    ['那只青蛙在等什么？', 'What is that frog waiting for?'],
    ['等下一片荷叶。这片太挤了。', "The next lily pad. This one's full."],
    ['上面只有它自己呀！', "But he's the only one on it!"],
  ],
  2008: [
    ['严格来说，野餐要有桌布、蛋糕和蚂蚁。', 'Strictly speaking, a picnic needs a cloth, cake and ants.'],
    ['蚂蚁也要请？', 'Do we have to invite the ants?'],
    ['不用。它们从来不等请柬。', 'No. They never wait for an invitation.'],
  ],
  3002: [
    ['滑梯醒了！谁先滑？', "The slide's awake! Who goes first?"],
    ['我是邮差。严格来说，正在上班。', 'I am a postman. Strictly speaking, I am at work.'],
    ['那就把自己寄下去！', 'Then post yourself down!'],
  ],
  3003: [
    ['有人送您一束花，没写名字。', 'Somebody sent you flowers. There is no name.'],
    ['花茎上有牙印。', 'There are tooth marks on the stems.'],
    ['那就是球球送的。', 'Then they are from Fluffy.'],
  ],
  3004: [
    ['音乐亭刚睡醒，回声还有点哑。', 'The pavilion just woke up. Its echo is still a bit hoarse.'],
    ['那个特别高的音是谁？', 'And who is singing that very high note?'],
    ['是我！好听吧？', "Me! Lovely, isn't it?"],
  ],
  3005: [
    ['门上写着：“秘密基地，请说口令。”', `It says: "Secret hideout. What's the password?"`],
    ['口令是“汪”。别告诉别人！', `It's "woof". Don't tell anyone!`],
    ['鹦鹉已经学会了。', 'The parrot has learnt it already.'],
  ],
  3007: [
    ['我在迷宫里迷路了！', 'Help! I am lost in the maze!'],
    ['你还站在门口呢。', "You're still standing in front of it."],
    ['严格来说，这是个好消息。', 'Strictly speaking, that is good news.'],
  ],
  3008: [
    ['到了晚上，月亮会从这扇圆门里升起来。', 'At night, the moon comes up right in this round door.'],
    ['奶奶说，想谁了，就看看月亮。', 'If you miss someone, Granny says, look at the moon.'],
    ['那她今晚一定也会看。', "Then tonight she'll be looking at it, too."],
  ],
  3009: [
    ['木马们想知道，它们跑了多远。', "The horses want to know how far they've come."],
    ['一圈又一圈……还在原地呀。', "Round and round... they're right where they began."],
    ['别告诉它们。它们可骄傲了。', "Don't tell them. They're so proud."],
  ],
  4003: [
    ['我挖了一个好大的坑！', "I've dug an enormous hole!"],
    ['挖出来的沙子呢？', 'And where did all the sand go?'],
    ['在你鞋里。不用谢。', "Into your shoes. You're welcome."],
  ],
  4004: [
    ['草莓味、香草味，还是惊喜味？', 'Strawberry, vanilla or surprise?'],
    ['惊喜味，麻烦您。', 'Surprise, please.'],
    ['球球已经舔过了。惊喜！', 'Fluffy licked it first. Surprise!'],
  ],
  4005: [
    ['在船上，左边叫左舷，右边叫右舷。', 'On a boat, left is port and right is starboard.'],
    ['那下边叫什么？', 'And what is down?'],
    ['下边叫水！快回来！', 'Down is wet! Come back!'],
  ],
  4006: [
    ['天鹅说，有位老太太给它们唱过歌。', 'The swans say an old lady came by and sang to them.'],
    ['唱得好听吗？', 'Was it any good?'],
    ['跑调，可是很热情。跟奶奶一样！', 'Out of tune, but cheerful. Just like Granny!'],
  ],
  4007: [
    ['青蛙合唱团问，您想听哪一首。', 'The frogs would like to know what to sing.'],
    ['它们会哪几首？', 'Which songs do they know?'],
    ['《呱》，还有《呱呱》。', '"Ribbit". And also "Ribbit, Ribbit".'],
  ],
  4008: [
    ['我就躺五分钟。', "I'll lie down for five minutes."],
    ['小心！庄园当时也是这么说的。', "Careful! That's what the estate said."],
    ['那你数着。到五分钟叫我。', 'Then you count, and wake me after five.'],
  ],
  5003: [
    ['奶酪上为什么有洞？', 'Why does cheese have holes?'],
    ['严格来说，那是小气泡。', 'Strictly speaking, those are bubbles.'],
    ['我还以为是老鼠家的窗户！', 'And I thought they were windows for the mice!'],
  ],
  5004: [
    ['门缝里有张订单：“请做一百块蛋糕。”', 'An order, under the door: "A hundred cakes, please."'],
    ['谁吃得下一百块蛋糕？', 'Who could eat a hundred cakes?'],
    ['一百位客人！奶奶还在准备茶会呢！', 'A hundred guests! Granny is still planning her party!'],
  ],
  5005: [
    ['橱窗里那只熊一直盯着我！', 'That bear in the window keeps staring at me!'],
    ['那是玩具熊，球球。', "It's a teddy bear, Fluffy."],
    ['那它赢了。我先眨的眼。', 'Then he wins. I blinked first.'],
  ],
  5006: [
    ['裁缝铺补好了我邮包上的洞。', 'The tailor has mended the hole in my bag.'],
    ['你的邮包上有个洞？', 'There was a hole in your post bag?'],
    ['难怪它总是越走越轻。', 'I did wonder why it got lighter and lighter.'],
  ],
  5007: [
    ['我做了一只碗！', 'Look, I made a bowl!'],
    ['上面全是爪印。', "It's covered in paw prints."],
    ['那是我的签名。', "That's my signature."],
  ],
  5008: [
    ['好高！我能看见所有的信箱！', 'So high! I can see every letter box!'],
    ['还看见什么了？', 'What else can you see?'],
    ['我的三明治。球球也看见它了。', 'My sandwich. Fluffy can see it, too.'],
  ],
  6002: [
    ['这匹马头上有角！', 'This horse has a horn!'],
    ['她说自己是独角兽。我还说自己是狮子呢。', "She says she's a unicorn. And I say I'm a lion."],
    ['球球，她好像没说错。', "Fluffy... I think she's right."],
  ],
  6003: [
    ['新脚印！绕着玫瑰园走了三圈。', 'Fresh footprints! Three times round the roses.'],
    ['是奶奶！她在厨房里也会迷路。', "That's Granny! She gets lost in the kitchen, too."],
    ['严格来说，她路过了三次出口。', 'Strictly speaking, she passed the exit three times.'],
  ],
};

/**
 * Each talk line gets a key of its own, made from the task number and the line's index counted
 * from 0. Task 2002 has three lines, so it yields `story.talk_2002[0]` to `story.talk_2002[2]`,
 * and the last one holds "Only cabbages." The brackets are plain characters within the key; no
 * array is stored under `story.talk_2002`. A task that is absent from the table adds no key at
 * all, not even an empty text. The talks are spread in after the names and would win if keys were
 * equal, but the prefix `story.talk_` keeps them apart from the `story.role_` ones.
 */
export const storyTexts: Record<string, Text> = {
  'story.role_boy_name': ['阿乐', 'Leo'],
  'story.role_granny_name': ['梅子奶奶', 'Granny Plum'],
  ...Object.fromEntries(
    Object.entries(talks).flatMap(([task, lines]) => lines.map((line, i) => [`story.talk_${task}[${i}]`, line])),
  ),
};
