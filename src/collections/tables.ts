import { services } from '../core/services.ts';
import type { TableProcessors } from '../core/tables/TableManager.ts';

export const collectionTables: TableProcessors = {
  AvatarFrame({ Ary }) {
    services.dataManager.avatarFrameTable.push(...Ary);
  },
};
