// Names of the players whom the server makes up, so that nobody plays alone. They are such as players here choose.

/** Each kind of name has a beginning and an end. The lengths of its two lists share no divisor. */
const kinds = [
  [
    '小满,桃桃,年糕,阿乐,糖豆,米粒,可可,团子,南风,小鹿,木木,星星,芝麻,栗子,阿喵,安安,西瓜,知夏,豆包,果果,初一,青柠,六六',
    ',呀,同学,不加糖,爱睡觉,妈妈,在种花,_77,今天也很乖,小朋友,2020,不挑食,是只猫,要早睡,baby,在路上',
  ],
  [
    'Mimi,Leo,Coco,Luna,Momo,Echo,Vivian,Kiki,Nico,Sunny,Yoyo,Felix,Cici,Amber,Jojo,Wendy,Olive,Ryan,Nana',
    ', Lin,酱,2020, Chen,要早睡, Tea,77, Wang,小朋友, Moon,99,在种花,_zz, Xu,不熬夜, Star,88',
  ],
  [
    '一只,爱吃鱼的,隔壁的,会飞的,刚睡醒的,想放假的,晒太阳的,月亮上的,胖乎乎的,爱笑的,迷路的,三分糖的,半夜浇花的,躲雨的,小镇上的,捡贝壳的,打哈欠的,数星星的,不想上班的',
    '橘猫,小熊,布丁,仙人掌,奶茶,柯基,蘑菇,兔子,汤圆,企鹅,小狐狸,土豆,松鼠,云朵,鲸鱼,饭团,水獭,柚子,刺猬,海豹',
  ],
].map((lists) => lists.map((list) => list.split(',')));

/** Another name for each number up to 1000. */
export function nameOfPlayer(i: number): string {
  const nth = Math.floor(i / kinds.length);
  return kinds[i % kinds.length]!.map((list) => list[nth % list.length]).join('');
}
