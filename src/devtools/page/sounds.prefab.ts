import { AudioRes } from '../../core/audio/AudioRes.ts';
import { audioConfigs, soundIds } from '../../core/audio/audioConfigs.ts';
import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { bodyLook, inset, panel, titleLook } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { toggle } from '../../ui/widgets/toggle.ts';
import { SoundBoard } from './SoundBoard.ts';

const COLUMNS = 3;
const names = Object.values(soundIds);
const isMusic = (name: string) => name.startsWith('BG');

/** All sounds of the game by their names, with the player's two switches. */
export default prefab(() => {
  const buttons = names.map((name, i) => {
    const color = isMusic(name) ? 'purple' : 'blue';
    const caption = label(name, captionLook(color, 22));
    return button(name, { color, size: [212, 84], x: ((i % COLUMNS) - 1) * 218 }, caption).node;
  });
  const rows = Array.from({ length: Math.ceil(buttons.length / COLUMNS) }, (_, i) =>
    node('row', { size: [660, 92] }, buttons.slice(i * COLUMNS, (i + 1) * COLUMNS)),
  );
  const content = node('content', { y: 520, size: [660, 100], anchor: [0.5, 1] }, [
    make(Layout, { kind: 'column', grows: true }),
    ...rows,
  ]);
  const [music, sound] = [toggle('music', { x: -120 }), toggle('sound', { x: 250 })];
  return node('sounds', {}, [
    make(AudioRes, { audioConfigs: audioConfigs() }),
    make(SoundBoard, { music, sound, buttons }),
    panel({ size: [760, 1330], title: label('Sounds', titleLook) }, [
      node('switches', { y: 530 }, [
        node('music_name', { x: -240 }, label('Music', bodyLook)),
        music.node,
        node('sound_name', { x: 130 }, label('Effects', bodyLook)),
        sound.node,
      ]),
      inset('list', { y: -70, size: [690, 1080] }, [
        make(ScrollView, { content }),
        node('view', { size: [670, 1060] }, [make(Mask), content]),
      ]),
    ]),
  ]);
});
