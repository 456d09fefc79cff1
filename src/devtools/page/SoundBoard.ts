/*
 * Connects two toggles to the audio manager's music and sound switches, and a set of buttons to
 * playSound. The manager holds the state: the toggles copy it on load and write it back when
 * toggled.
 */
import { AudioName, AudioType } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { services } from '../../core/services.ts';
import { Component } from '../../engine/Component.ts';
import type { Node } from '../../engine/Node.ts';
import type { Toggle } from '../../engine/ui/Toggle.ts';

const { BGM, BG_MUSIC_DJ_DAY, BG_MUSIC_DJ_NIGHT } = AudioName;
const MUSIC = [BGM, BG_MUSIC_DJ_DAY, BG_MUSIC_DJ_NIGHT];

/** Plays what its buttons are named after, by the same way as the game. */
export class SoundBoard extends Component {
  music!: Toggle;
  sound!: Toggle;
  buttons: readonly Node[] = [];

  protected onLoad() {
    const { audioMgr } = services;
    // Set before the listeners are added, so showing the present state isn't taken for a change.
    this.music.isOn = audioMgr.musicOn;
    this.sound.isOn = audioMgr.soundOn;
    this.music.node.on('toggled', () => {
      audioMgr.musicOn = this.music.isOn;
    });
    this.sound.node.on('toggled', () => {
      audioMgr.soundOn = this.sound.isOn;
    });
    for (const button of this.buttons)
      button.on('click', () => {
        // The node's name has to be a key of AudioName. A button named BGM is found in MUSIC and
        // plays as music; names outside that list play as sounds.
        const name = AudioName[button.name as keyof typeof AudioName];
        playSound([name, MUSIC.includes(name) ? AudioType.MUSIC : AudioType.SOUND]);
      });
  }
}
