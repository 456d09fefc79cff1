import { WXEntry } from '../entry/WXEntry.ts';
import { releaseEntry } from './entry.ts';

export default releaseEntry(WXEntry);
