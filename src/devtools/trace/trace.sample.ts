import { services } from '../../core/services.ts';
import { NEWEST_CONFIG } from '../../net/schema/transport.ts';
import type { Sample } from '../page/Sample.ts';

const sample: Sample = () => services.resManager.initializeConfig(NEWEST_CONFIG);
export default sample;
