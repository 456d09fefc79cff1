// Who looks over the garden fence, and what hangs on it.
import { sliced, svg } from '../kit/draw.mjs';

const guests = {
  fox: '🦊',
  panda: '🐼',
  bear: '🐻',
  rabbit: '🐰',
  frog: '🐸',
  owl: '🦉',
  penguin: '🐧',
  hedgehog: '🦔',
  cook: '👩‍🍳',
  farmer: '👨‍🌾',
  painter: '🧑‍🎨',
  captain: '👩‍🚀',
  fireman: '👨‍🚒',
  detective: '🕵️‍♀️',
  grandpa: '👴',
  wizard: '🧙‍♂️',
};

/** A board that hangs on the fence: its edge, a light line and its face, from light to dark. */
const card = (edge, light, face) =>
  sliced(
    34,
    svg(
      96,
      96,
      `<defs><linearGradient id='face' x1='0' y1='0' x2='0' y2='1'><stop offset='0' stop-color='${face[0]}'/><stop offset='1' stop-color='${face[1]}'/></linearGradient></defs>
<rect x='3' y='6' width='90' height='88' rx='24' fill='#4a2612' opacity='.22'/><rect x='3' y='3' width='90' height='87' rx='24' fill='${edge}'/><rect x='7' y='7' width='82' height='78' rx='20' fill='${light}'/><rect x='9' y='9' width='78' height='75' rx='18' fill='url(#face)'/>`,
    ),
  );

export const atlases = {
  guests: Object.fromEntries(Object.entries(guests).map(([name, emoji]) => [`guest/${name}`, emoji])),
  cards: {
    'order/card': card('#d9944f', '#fffdf6', ['#fffaf0', '#ffeed3']),
    'order/card_ready': card('#58b52f', '#f6ffe4', ['#f4ffe2', '#dcf7b4']),
  },
};
