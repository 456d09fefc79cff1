import { Label } from '../../engine/Label.ts';
import { Outline } from '../../engine/Outline.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';

export default prefab(() =>
  node('show', { size: [810, 1440] }, [
    node('back', {}, [make(Sprite, { frame: 'scene/board' })]),
    node('panel', { size: [640, 400] }, [make(Sprite, { frame: 'ui/panel', kind: 'sliced' })]),
    node('title', { y: 100 }, [make(Label, { text: 'Hello 你好', fontSize: 50 }), make(Outline, { color: 0x632897 })]),
  ]),
);
