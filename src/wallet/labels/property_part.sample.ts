import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { PropertyPart } from './PropertyPart.ts';
import powerCapacity from './power_capacity.prefab.ts';
import { SingleProperty } from './SingleProperty.ts';
import singleProperty from './single_property.prefab.ts';

const show =
  (amount: number): Sample =>
  (root) => {
    const { dataManager, eventMgr, moduleManager } = services;
    if (!moduleManager.ready) moduleManager.init();
    dataManager.powerRecoverLimit = amount ? 100 : 0;
    for (let type = PropertyType.Crystal; type < PropertyType.Max; type++)
      if (type !== PropertyType.PowerLimit) dataManager.property.setProperty(type, amount);
    root.getComponent(PropertyPart)!.start();
    eventMgr.emit(EVT.PROPERTY_GOING_TO_CHANGE);
    for (const [i, type] of [PropertyType.Crystal, PropertyType.Gold, PropertyType.KtvScore].entries()) {
      const single = singleProperty.build();
      single.getComponent(SingleProperty)!.type = type;
      root.parent!.add(Object.assign(single, { x: (i - 1) * 220 }));
    }
    const capacity = root.parent!.add(Object.assign(powerCapacity.build(), { x: -200, y: 200 }));
    capacity.find('info/button')!.emit('click');
  };

/** the strip with the other labels */
export default show(40);
export const empty = show(0);
export const long = show(1234567);
