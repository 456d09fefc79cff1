/*
 * Holds the words of the notices that CommonNotice.ts lists: the rules for the pass and for
 * invitations, the user agreement and the privacy policy. Each notice has a title at "notice."
 * plus its PopID, and its body at the same key with ".text", so a new PopID there needs two
 * entries here. Bodies are written as pairs of heading and paragraph, with both languages side by
 * side, and a helper sorts them into one finished string for each language. The policy describes
 * how the game stores data, so a change to the storage has to be followed here.
 */
import type { Text } from '../board/chains.ts';

/**
 * The colour is markup inside the string itself, so the view that shows a notice has to understand
 * such tags. Only headings get it; paragraphs go in as they are.
 */
const heading = (text: string) => `<color=#632897>${text}</color>`;
/** Each paragraph with its heading, in both languages. */
const notice = (...parts: readonly (readonly [heading: Text, body: Text])[]): Text => {
  // Picks one language out of all parts, 0 for Chinese and 1 for English, and lays heading and
  // paragraph in turn into one flat list. Two parts thus give four entries: heading, body,
  // heading, body.
  const written = (language: 0 | 1) => parts.flatMap(([head, body]) => [heading(head[language]), body[language]]);
  // The result is a Text again, Chinese first. Single line breaks join the entries, so there's no
  // blank line between one paragraph and the next heading; only the colour sets them apart.
  return [written(0).join('\n'), written(1).join('\n')];
};

/** What the settings show. It must stay true: what the game keeps, and where, is told here. */
export const noticeTexts: Record<string, Text> = {
  'notice.passport': ['庄园通行证', 'Season Pass'],
  'notice.passport.text': notice(
    [
      ['攒积分', 'Collect points'],
      [
        '每完成一个订单就有通行证积分，普通订单每天有上限。',
        'Orders bring points for the pass. Ordinary ones have a daily limit.',
      ],
    ],
    [
      ['升等级', 'Level up'],
      [
        '每满一级就能领奖。开通通行证后，每级再多领一份。',
        'Every level brings a reward, and more of them once you buy the pass.',
      ],
    ],
    [
      ['别担心忘记领', 'Nothing gets lost'],
      ['赛季结束时，没领的奖励会寄到你的信箱。', 'What you forgot to claim comes by mail when the season ends.'],
    ],
  ),
  'notice.invite': ['邀请好友', 'Invite Friends'],
  'notice.invite.text': notice(
    [
      ['把花园分享出去', 'Share the garden'],
      ['点“邀请”，把链接发给好友。', 'Tap "Invite" and send the link to a friend.'],
    ],
    [
      ['好友来了就算数', 'Every friend counts'],
      [
        '好友第一次通过你的链接进入游戏，就算邀请成功，他还会收到见面礼。',
        'It counts when a friend starts the game for the first time through your link. There is a present for the friend, too.',
      ],
    ],
    [
      ['领取奖励', 'Claim your rewards'],
      ['每达成一个目标，都可以领一份奖励。', 'Each goal that you reach brings a reward.'],
    ],
  ),
  'notice.term': ['用户协议', 'User Agreement'],
  'notice.term.text': notice(
    [
      ['欢迎来到庄园！', 'Welcome to the estate!'],
      [
        '家规很短，因为花园里还有活儿要干。玩这个游戏，就表示你同意这些家规。',
        'The house rules are short, because the garden is waiting. By playing, you agree to them.',
      ],
    ],
    [
      ['不花真钱', 'No real money'],
      [
        '游戏免费。就算哪里标着价钱，付款也只是过家家，不会真的扣钱。',
        'The game is free. Where something has a price in money, paying is only make-believe. You are never charged.',
      ],
    ],
    [
      ['庄园是你的', 'Your estate is yours'],
      [
        '进度只保存在这台设备上，别处没有备份。文件要是删了，花园就得从头种起。',
        'Your progress is kept on this device and nowhere else. If its files are deleted, the garden starts from seed.',
      ],
    ],
    [
      ['万一出了错', 'If something breaks'],
      [
        '我们很用心，但游戏难免有小毛病。关掉再打开，庄园会从上次保存的地方继续。',
        'We take care, but no game is perfect. Close it and open it again: it goes on from what was last saved.',
      ],
    ],
    [
      ['记得休息', 'Take a break'],
      ['你歇着的时候，体力会自己恢复。邻居们会等你的。', 'Energy comes back while you rest. The neighbours will wait.'],
    ],
  ),
  'notice.policy': ['隐私政策', 'Privacy Policy'],
  'notice.policy.text': notice(
    [
      ['一句话说完', 'In one sentence'],
      ['你的一切都留在这台设备上。', 'Everything about you stays on this device.'],
    ],
    [
      ['游戏记住什么', 'What the game keeps'],
      [
        '你的玩家名、棋盘、庄园和物品，存在游戏的“.data”文件夹里。声音、语言和登录信息，存在浏览器里。',
        'Your player name, board, estate and belongings, in the game\'s folder ".data". Your sound, language and login, in the browser.',
      ],
    ],
    [
      ['游戏留意什么', 'What the game notes'],
      [
        '你打开了哪些窗口、做了哪些事。这些只告诉本机上的游戏服务器，服务器一停就全忘了。只有棋盘上的操作会在“.data”里留到下次启动。',
        'Which windows you open and what you do there. Only the game server on this device hears of it, and it forgets all of it when it stops. Only your moves on the board stay in ".data" until the next start.',
      ],
    ],
    [
      ['还有谁能看到', 'Who else sees it'],
      ['没有别人。没有第三方，没有广告商，也没有跟踪。', 'Nobody. No third parties, no advertisers, no trackers.'],
    ],
    [
      ['怎样全部删除', 'How to delete it all'],
      [
        '先关掉游戏，再删除“.data”文件夹，并在浏览器里清除本页的数据。之后就什么都不剩了。',
        'Close the game, delete the folder ".data", and clear this page\'s data in your browser. Then nothing is left.',
      ],
    ],
  ),
};
