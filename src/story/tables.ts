import { services } from '../core/services.ts';
import type { TableProcessors } from '../core/tables/TableManager.ts';

export const storyTables: TableProcessors = {
  ExperienceGuide(table) {
    services.dataManager.experienceGuideAry = table;
    services.dataManager.experienceGuides.push(...table.Ary);
  },
};
