import { sampleHunt } from './sampleHunt.ts';

export default () => sampleHunt(2);
