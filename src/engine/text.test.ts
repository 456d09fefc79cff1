import { expect, test } from 'vitest';
import { richRuns } from './richText.ts';
import { balanceText, layoutText } from './textLayout.ts';

/** every letter is 10 wide */
const lines = (text: string, wrap: number, place = layoutText) =>
  place(richRuns(text), { fontSize: 10, wrap, lineHeight: 0 }, (part) => part.length * 10).lines.map(({ pieces }) =>
    pieces.map((piece) => piece.text).join(''),
  );

test.each([
  ['one two three', 0, ['one two three']],
  ['one two three', 80, ['one two', 'three']],
  ['one two\nthree', 200, ['one two', 'three']],
  ['one\n\ntwo', 0, ['one', '', 'two']],
  ['incomprehensible', 60, ['incomp', 'rehens', 'ible']],
  ['你好，世界', 30, ['你好，', '世界']],
  ['你好世界，再见', 40, ['你好世', '界，再见']],
  ['等级5 level', 60, ['等级5', 'level']],
  ['去点击【领取】', 40, ['去点击', '【领取】']],
  ['去点击“领取”', 40, ['去点击', '“领取”']],
  ['连接断开,请重试', 40, ['连接断', '开,请重', '试']],
  ['Tap 【Go on】 now', 70, ['Tap 【Go', 'on】 now']],
  ['点击<color=#ff0000>【合成】</color>，好吗', 60, ['点击【合', '成】，好吗']],
  ['a <color=#ff0000>red</color>, b', 50, ['a', 'red,', 'b']],
])('the lines of %j within %d', (text, wrap, expected) => {
  expect(lines(text, wrap)).toEqual(expected);
});

test.each([
  ['one two three four', 150, ['one two', 'three four']],
  ['incomprehensible to all', 190, ['incomprehensible', 'to all']],
  ['one two\nthree', 200, ['one two', 'three']],
  ['incomprehensible', 60, ['incomp', 'rehens', 'ible']],
  ['你好世界再见', 50, ['你好世', '界再见']],
  ['任务带来竹子，竹子让熊猫越爬越高', 100, ['任务带来竹子，', '竹子让熊猫越爬越高']],
  ['你好，这里没有更多的地方留给它了', 90, ['你好，这里没有更', '多的地方留给它了']],
  ['第一句，第二句，第三句。\n第四句', 80, ['第一句，第二句，', '第三句。', '第四句']],
])('the balanced lines of %j within %d', (text, wrap, expected) => {
  expect(lines(text, wrap, balanceText)).toEqual(expected);
});

test('a text is as wide as its widest line and as high as all', () => {
  const { width, height } = layoutText(
    richRuns('ab\nabcd'),
    { fontSize: 10, wrap: 0, lineHeight: 15 },
    (t) => t.length * 10,
  );
  expect({ width, height }).toEqual({ width: 40, height: 30 });
});

test.each([
  ['no marks', [['no marks', null, null]]],
  [
    '<outline color=#632897><color=#fff508>7-Day</color> Check-in</outline>',
    [
      ['7-Day', 0xfff508, 0x632897],
      [' Check-in', null, 0x632897],
    ],
  ],
  [
    '<color=#ff0000>a<color=#00ff00>b</color>c</color>',
    [
      ['a', 0xff0000, null],
      ['b', 0x00ff00, null],
      ['c', 0xff0000, null],
    ],
  ],
  ['a<br/>b', [['a\nb', null, null]]],
  ['1 < 2 and </color>', [['1 < 2 and ', null, null]]],
])('the runs of %j', (text, expected) => {
  expect(richRuns(text).map(({ text, color, outline }) => [text, color, outline])).toEqual(expected);
});
