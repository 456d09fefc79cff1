import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { services } from '../../core/services.ts';
import type { EstateUnit } from '../units/EstateUnit.ts';

/** Lets a unit land in its new look, in light and dust; ends when it stands. */
export async function land(unit: EstateUnit): Promise<void> {
  unit.syncWithData();
  await appearInLight(unit);
}
export async function appearInLight(unit: EstateUnit): Promise<void> {
  const place = unit.parts[0]?.node;
  const light = place && services.effectLayer?.createSpine('upgrade_high');
  if (light) {
    const { node } = light.skeleton;
    place.add(node);
    node.setLayerRecursive(place.layer);
    light.setAnimationAsync(0, 'animation').then(() => node.destroy());
  }
  playSound(AudioName.CAST_MAGIC_BUILD);
  await unit.playAppearAsync();
}
