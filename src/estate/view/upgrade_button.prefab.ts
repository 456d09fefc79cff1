import { CustomEventProxy } from '../../core/events/CustomEventProxy.ts';
import { EventNames } from '../../core/events/EventNames.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { picture } from '../../ui/widgets/panel.ts';

/** Over a unit whose next level is bought. */
export default prefab(() => {
  const proxy = make(CustomEventProxy, { eventName: EventNames.EVENT_ESTATE_UPGRADE_CLICKED });
  const made = node('upgrade_button', { size: [110, 110] }, [
    make(ButtonFixed),
    proxy,
    picture('ui/knob'),
    node('arrow', { angle: -90, size: [46, 54] }, [make(Sprite, { frame: 'ui/arrow', color: 0x57b52e })]),
    node('sp_red_dot', { x: 40, y: 40 }, [picture('ui/dot')]),
  ]);
  made.on('click', proxy.dispatch, proxy);
  return made;
});
