// Names of the players whom the server makes up, so that nobody plays alone. Written in letters that all can read.

const first = [
  ...['Mimi', 'Leo', 'Coco', 'Nana', 'Bobo', 'Lily', 'Momo', 'Kiki', 'Luna', 'Toto', 'Yoyo', 'Mia', 'Dodo', 'Ruby'],
  ...['Nico', 'Sunny', 'Pipi', 'Olive', 'Hana', 'Fifi', 'Milo', 'Bella', 'Lulu', 'Jojo', 'Rosie', 'Theo', 'Wendy'],
  ...['Gigi', 'Poppy', 'Felix', 'Vivi', 'Daisy', 'Zoe', 'Emma', 'Bibi', 'Oscar', 'Tina', 'Ivy', 'Kai', 'Nora', 'Sisi'],
];
const last = [
  ...['', 'Lin', 'Chen', 'Bean', '77', 'Cat', 'Wang', 'Moon', 'Tea', '2020', 'Star', 'Zhou', 'Cloud', 'Bear', 'Li'],
  ...['88', 'Plum', 'Xu', 'Honey', 'Fox', 'Zhao', 'Rain', '99', 'Sugar', 'Wu'],
];

/** Another name for each number up to 1025, since the lists' lengths share no divisor. */
export const nameOfPlayer = (i: number) => `${first[i % first.length]} ${last[i % last.length]}`.trim();
