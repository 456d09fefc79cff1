import { NativeEntry } from '../entry/NativeEntry.ts';
import { releaseEntry } from './entry.ts';

export default releaseEntry(NativeEntry);
