/*
 * Holds the estate as plain data: three stages with six chapters between them, each chapter a list
 * of places with tasks and, for some, looks. Nothing is computed here; the estate tables are
 * derived from this list when they load. Much of the meaning lies in position: the order of stages
 * and chapters sets prices, rewards and ids, and the last place of a chapter is its landmark.
 * Texts come in pairs, Chinese first and English second.
 */
import type { Text } from '../board/chains.ts';

/** A place that players build. Its drawings are named by its id. */
export interface Place {
  /**
   * Goes into the building rows as it stands and into the text keys: 'tea' gives place.tea,
   * place.tea.task.2 and place.tea.skin.3. It has to be unique over the whole estate and not just
   * within its chapter, because these keys carry neither stage nor chapter, and of two equal keys
   * the later text wins. The id 'fountain' is also checked by name when stars are counted: its
   * task brings one star where another ordinary place brings two. Under a new id it would bring
   * two, and the second chapter would ask for 21 stars instead of 20.
   */
  id: string;
  /**
   * The Chinese half is written into the building row as its plain name, and the pair is filed
   * under the place's key. A place without skins uses its name once more, as that of its single
   * look: 'shed' gets one skin with SkinId 1 and the key place.shed. Nothing is looked up by name,
   * so names may repeat, as may those of looks: 'Plain Wood' serves both the footbridge and the
   * fishing pier. Changing a name therefore touches no id or key.
   */
  name: Text;
  /** what one does there; a second one furnishes it */
  tasks: Text[];
  /** its looks: the first is built, the others are bought */
  skins?: Text[];
}

/**
 * A chapter has one task for each place and one more for each that is furnished: the first has
 * eight places, two of them furnished, which makes ten. Task ids count along that order, so taking
 * out 'shed' would move the task of 'clock' from 1006 to 1005. It would also leave nine tasks
 * against ten listed prices, and the prices would then run only from 0 to 5. The last place has a
 * single task, since second tasks are set before the landmark. At least four tasks are needed, as
 * the last one waits for the three before it.
 */
export interface Chapter {
  /**
   * Shown to players but not used in any key: the name is filed by stage and by place in the
   * stage, so The Lake is chapter.2.1 whatever it is called. Moving a chapter changes that key,
   * and its index over all stages too. With index 3, The Lake has the tasks 4001 to 4009 and then
   * 5000, and pays 60 diamonds and 500 gold when complete. A chapter added to the six needs its
   * own row of prices as well; without one, building the task rows throws.
   */
  name: Text;
  /**
   * Becomes the description in the chapter's reward row, again with the Chinese half as plain text
   * and the pair under a key. That key is the one of the name with .text after it,
   * chapter.2.1.text for The Lake, which keeps the two apart in the one flat list of texts.
   */
  text: Text;
  /** the first and the last keep their order, those between come in any */
  places: Place[];
}

/** The estate, stage by stage. */
export const stages: { name: Text; chapters: Chapter[] }[] = [
  {
    name: ['梅子庄园', 'Plum Estate'],
    chapters: [
      {
        name: ['老屋', 'The Old House'],
        text: ['整座庄园，只有一扇窗还醒着。', 'Only one window is still awake.'],
        places: [
          { id: 'fountain', name: ['歌唱喷泉', 'Singing Fountain'], tasks: [['叫醒喷泉', 'Wake the fountain']] },
          {
            id: 'arch',
            name: ['玫瑰拱门', 'Rose Arch'],
            tasks: [['扎好拱门上的玫瑰', 'Tie the roses to the arch']],
            skins: [
              ['粉玫瑰', 'Pink Roses'],
              ['向日葵', 'Sunflowers'],
              ['紫风铃', 'Bellflowers'],
            ],
          },
          {
            id: 'tea',
            name: ['露台茶座', 'Tea Terrace'],
            tasks: [
              ['修好露台', 'Mend the tea terrace'],
              ['摆好茶点', 'Lay the tea table'],
            ],
            skins: [
              ['珊瑚伞', 'Coral Shade'],
              ['晴空伞', 'Blue Sky'],
              ['薰衣草', 'Lavender'],
            ],
          },
          { id: 'shed', name: ['工具小屋', 'Tool Shed'], tasks: [['叫醒工具', 'Wake up the tools']] },
          {
            id: 'oak',
            name: ['故事大橡树', 'Storyteller Oak'],
            tasks: [['给橡树挂上秋千', 'Hang a swing in the oak']],
            skins: [
              ['夏天', 'Summer'],
              ['花开时节', 'In Blossom'],
              ['金秋', 'Golden Autumn'],
            ],
          },
          { id: 'clock', name: ['花钟', 'Flower Clock'], tasks: [['种一座花钟', 'Plant a clock of flowers']] },
          {
            id: 'glass',
            name: ['玻璃花房', 'Glasshouse'],
            tasks: [
              ['修好玻璃花房', 'Mend the glasshouse'],
              ['把花草搬进花房', 'Bring in the plants'],
            ],
            skins: [
              ['薄荷门', 'Mint Door'],
              ['金框花房', 'Golden Frames'],
              ['松绿花房', 'Pine Frames'],
            ],
          },
          {
            id: 'house',
            name: ['主屋', 'The Main House'],
            tasks: [['给老屋掀开藤被子', 'Clear the ivy off the house']],
            skins: [
              ['暖阳', 'Warm Sun'],
              ['蓝屋顶', 'Blue Roofs'],
              ['桃子汽水', 'Peach Soda'],
            ],
          },
        ],
      },
      {
        name: ['溪畔菜园', 'The Kitchen Garden'],
        text: ['一百位客人，一块饼干也没有。', 'A hundred guests, and not a single biscuit.'],
        places: [
          {
            id: 'bridge',
            name: ['小木桥', 'Footbridge'],
            tasks: [['在小溪上搭木桥', 'Lay planks across the brook']],
            skins: [
              ['原木', 'Plain Wood'],
              ['珊瑚红', 'Coral Red'],
              ['白桦', 'White Birch'],
            ],
          },
          {
            id: 'beds',
            name: ['菜园', 'Kitchen Garden'],
            tasks: [
              ['种卷心菜和番茄', 'Plant cabbages and tomatoes'],
              ['种胡萝卜和莓果', 'Plant carrots and berries'],
            ],
          },
          { id: 'hens', name: ['母鸡小屋', 'Hen House'], tasks: [['给母鸡盖小屋', 'Build the hens a house']] },
          { id: 'mill', name: ['水磨坊', 'Water Mill'], tasks: [['让水车转起来', 'Get the water wheel turning']] },
          {
            id: 'bakery',
            name: ['花园面包房', 'Garden Bakery'],
            tasks: [
              ['生起面包炉', 'Light the bread oven'],
              ['摆出新鲜面包', 'Put out fresh bread'],
            ],
            skins: [
              ['刚出炉', 'Oven Fresh'],
              ['蓝莓', 'Blueberry'],
              ['草莓奶油', 'Strawberry Cream'],
            ],
          },
          { id: 'bees', name: ['蜜蜂花园', 'Bee Garden'], tasks: [['请蜜蜂搬回来', 'Invite the bees back']] },
          { id: 'pond', name: ['睡莲池', 'Lily Pond'], tasks: [['给睡莲池换水', 'Fill the lily pond']] },
          { id: 'orchard', name: ['果园野餐地', 'Picnic Orchard'], tasks: [['铺开野餐布', 'Spread the picnic cloth']] },
          {
            id: 'windmill',
            name: ['大风车', 'The Windmill'],
            tasks: [['修好风车的翅膀', "Mend the windmill's sails"]],
            skins: [
              ['红翅膀', 'Red Sails'],
              ['海风', 'Sea Breeze'],
              ['紫薯', 'Sweet Violet'],
            ],
          },
        ],
      },
      {
        name: ['节日草坪', 'The Festive Meadow'],
        text: ['谁把热气球忘在草地上了？', 'Who left a balloon lying in the grass?'],
        places: [
          {
            id: 'camp',
            name: ['星光营地', 'Starlight Camp'],
            tasks: [
              ['搭起帐篷', 'Pitch the tents'],
              ['挂上营地彩灯', 'Hang lights over the camp'],
            ],
          },
          { id: 'play', name: ['小小乐园', 'Playground'], tasks: [['架好秋千和滑梯', 'Put up the swings']] },
          {
            id: 'flowers',
            name: ['鲜花推车', 'Flower Cart'],
            tasks: [['把推车装满花', 'Fill the cart with flowers']],
            skins: [
              ['紫罗兰', 'Violets'],
              ['薄荷糖', 'Peppermint'],
              ['珊瑚糖', 'Coral Candy'],
            ],
          },
          {
            id: 'band',
            name: ['音乐亭', 'Music Pavilion'],
            tasks: [
              ['盖好音乐亭', 'Build the music pavilion'],
              ['请乐器们入座', 'Bring in the instruments'],
            ],
            skins: [
              ['小夜曲', 'Serenade'],
              ['紫色舞曲', 'Violet Waltz'],
              ['快乐进行曲', 'Merry March'],
            ],
          },
          { id: 'treehouse', name: ['树屋', 'Tree House'], tasks: [['在树上盖小屋', 'Build a house in the tree']] },
          {
            id: 'balloon',
            name: ['热气球', 'Hot-air Balloon'],
            tasks: [['补好热气球', 'Patch the balloon']],
            skins: [
              ['红气球', 'Red Balloon'],
              ['葡萄气球', 'Grape Balloon'],
              ['蓝天气球', 'Sky Balloon'],
            ],
          },
          { id: 'maze', name: ['树篱迷宫', 'Hedge Maze'], tasks: [['给迷宫剪剪头发', 'Give the maze a haircut']] },
          {
            id: 'moon',
            name: ['观月亭', 'Moon Pavilion'],
            tasks: [['给月亮开一扇门', 'Make a door for the moon']],
            skins: [
              ['竹林', 'Bamboo'],
              ['紫月', 'Violet Moon'],
              ['蓝月', 'Blue Moon'],
            ],
          },
          {
            id: 'carousel',
            name: ['旋转木马', 'Carousel'],
            tasks: [['叫醒木马', 'Wake the wooden horses']],
            skins: [
              ['节日红', 'Fairground Red'],
              ['葡萄汽水', 'Grape Soda'],
              ['蓝色华尔兹', 'Blue Waltz'],
            ],
          },
          {
            id: 'gate',
            name: ['庄园大门', 'The Great Gate'],
            tasks: [['打开庄园大门', 'Open the great gate']],
            skins: [
              ['紫色塔顶', 'Violet Towers'],
              ['珊瑚塔顶', 'Coral Towers'],
              ['松绿塔顶', 'Pine Towers'],
            ],
          },
        ],
      },
    ],
  },
  {
    name: ['镜子湖', 'Mirror Lake'],
    chapters: [
      {
        name: ['湖畔', 'The Lake'],
        text: ['一条小船出了门，还没回来。', 'One little boat went out and never came back.'],
        places: [
          {
            id: 'pier',
            name: ['垂钓栈桥', 'Fishing Pier'],
            tasks: [['修好栈桥', 'Mend the pier']],
            skins: [
              ['原木', 'Plain Wood'],
              ['白木板', 'White Planks'],
              ['湖水蓝', 'Lake Blue'],
            ],
          },
          {
            id: 'boats',
            name: ['船屋', 'Boat House'],
            tasks: [
              ['修好船屋', 'Repair the boat house'],
              ['放船下水', 'Put a boat on the water'],
            ],
          },
          {
            id: 'beach',
            name: ['小沙滩', 'Little Beach'],
            tasks: [['撑开沙滩伞', 'Open the beach umbrella']],
            skins: [
              ['红条伞', 'Red Stripes'],
              ['蓝条伞', 'Blue Stripes'],
              ['紫条伞', 'Violet Stripes'],
            ],
          },
          {
            id: 'ice',
            name: ['冰淇淋小屋', 'Ice Cream Hut'],
            tasks: [['冰淇淋屋开张', 'Open the ice cream hut']],
            skins: [
              ['草莓', 'Strawberry'],
              ['蓝莓', 'Blueberry'],
              ['香草', 'Vanilla'],
            ],
          },
          { id: 'sails', name: ['帆船俱乐部', 'Sailing Club'], tasks: [['升起船帆', 'Hoist the sails']] },
          {
            id: 'swans',
            name: ['天鹅岛', 'Swan Island'],
            tasks: [['给天鹅安个家', 'Make the swans a home']],
            skins: [
              ['樱花', 'Cherry Tree'],
              ['金树', 'Golden Tree'],
              ['绿荫', 'Green Shade'],
            ],
          },
          { id: 'frogs', name: ['青蛙合唱团', 'Frog Choir'], tasks: [['给青蛙搭舞台', 'Build the frogs a stage']] },
          {
            id: 'hammock',
            name: ['吊床树荫', 'Hammock Grove'],
            tasks: [['挂起吊床', 'Hang up the hammock']],
            skins: [
              ['绿树荫', 'Green Shade'],
              ['桃花林', 'Peach Blossom'],
              ['金树林', 'Golden Grove'],
            ],
          },
          {
            id: 'light',
            name: ['湖畔灯塔', 'The Lighthouse'],
            tasks: [['点亮灯塔', 'Light the lighthouse']],
            skins: [
              ['红灯塔', 'Red Stripes'],
              ['蓝灯塔', 'Blue Stripes'],
              ['紫灯塔', 'Violet Stripes'],
            ],
          },
        ],
      },
      {
        name: ['集市', 'The Market'],
        text: ['梅子全没了，钱压在南瓜下面。', "The plums are gone. There's money under the pumpkin."],
        places: [
          { id: 'well', name: ['许愿井', 'Wishing Well'], tasks: [['清理许愿井', 'Clean out the wishing well']] },
          {
            id: 'fruit',
            name: ['水果摊', 'Fruit Stall'],
            tasks: [['摆好水果摊', 'Stack up the fruit']],
            skins: [
              ['红棚子', 'Red Awning'],
              ['薄荷棚子', 'Mint Awning'],
              ['葡萄棚子', 'Grape Awning'],
            ],
          },
          {
            id: 'cheese',
            name: ['奶酪小铺', 'Dairy Corner'],
            tasks: [['请奶牛回来上班', 'Call the cow back to work']],
            skins: [
              ['黄油色', 'Butter Yellow'],
              ['牛奶蓝', 'Milky Blue'],
              ['番茄红', 'Tomato Red'],
            ],
          },
          {
            id: 'cafe',
            name: ['街角咖啡馆', 'Corner Café'],
            tasks: [
              ['打开咖啡馆的门', 'Open the café'],
              ['摆好桌椅和点心', 'Set out chairs and cake'],
            ],
            skins: [
              ['薄荷茶', 'Mint Tea'],
              ['拿铁', 'Latte'],
              ['蓝莓慕斯', 'Blueberry Mousse'],
            ],
          },
          {
            id: 'toys',
            name: ['玩具店', 'Toy Shop'],
            tasks: [
              ['修好玩具店', 'Repair the toy shop'],
              ['摆满玩具', 'Fill it with toys'],
            ],
          },
          { id: 'tailor', name: ['裁缝工坊', "Tailor's Workshop"], tasks: [['解开毛线团', 'Untangle the yarn']] },
          { id: 'pots', name: ['陶艺小院', "Potter's Yard"], tasks: [['烧热陶窑', 'Heat the kiln']] },
          { id: 'ferris', name: ['摩天轮', 'Big Wheel'], tasks: [['让摩天轮转起来', 'Get the big wheel turning']] },
          {
            id: 'hall',
            name: ['钟楼集市', 'Market Hall'],
            tasks: [['给钟楼上发条', 'Wind the tower clock']],
            skins: [
              ['蓝屋顶', 'Blue Roofs'],
              ['红屋顶', 'Red Roofs'],
              ['绿屋顶', 'Green Roofs'],
            ],
          },
        ],
      },
    ],
  },
  {
    name: ['云山', 'Cloud Hill'],
    chapters: [
      {
        name: ['城堡山', 'The Castle Hill'],
        text: ['这么晚了，谁还亮着灯？', 'Who still has a light on at this hour?'],
        places: [
          {
            id: 'draw',
            name: ['骑士桥', "Knights' Bridge"],
            tasks: [['修好骑士桥', 'Mend the bridge']],
            skins: [
              ['红旗', 'Red Banners'],
              ['白桥', 'White Bridge'],
              ['金桥', 'Golden Bridge'],
            ],
          },
          {
            id: 'stables',
            name: ['皇家马厩', 'Royal Stables'],
            tasks: [
              ['修好马厩', 'Repair the stables'],
              ['给马厩围上栅栏', 'Put up the stable fence'],
            ],
          },
          {
            id: 'roses',
            name: ['皇家玫瑰园', 'Rose Labyrinth'],
            tasks: [['给玫瑰浇水', 'Water the royal roses']],
            skins: [
              ['红玫瑰', 'Red Roses'],
              ['黄玫瑰', 'Yellow Roses'],
              ['紫风铃', 'Bellflowers'],
            ],
          },
          {
            id: 'stars',
            name: ['观星台', 'Star Observatory'],
            tasks: [
              ['盖好观星台的圆顶', 'Mend the round roof'],
              ['架起望远镜', 'Set up the telescope'],
            ],
            skins: [
              ['蓝夜空', 'Blue Night'],
              ['紫星云', 'Violet Nebula'],
              ['绿极光', 'Green Aurora'],
            ],
          },
          { id: 'dragon', name: ['小龙的窝', 'Dragon Nest'], tasks: [['给小龙铺床', "Make the dragon's bed"]] },
          {
            id: 'castle',
            name: ['云上城堡', 'The Castle'],
            tasks: [['叫醒城堡', 'Wake the castle']],
            skins: [
              ['紫云', 'Violet Clouds'],
              ['蓝云', 'Blue Clouds'],
              ['朝霞', 'Morning Sky'],
            ],
          },
        ],
      },
    ],
  },
];
