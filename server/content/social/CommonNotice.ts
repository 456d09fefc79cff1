/*
 * Lists the notices that can be shown, with title and content given as text keys made from the
 * PopID; noticeTexts.ts holds the words under the same keys.
 */
import type { Rows } from '../Rows.ts';

const notice = (PopID: string): Rows<'CommonNotice'>[number] => ({
  PopID,
  Title: { Default: `notice.${PopID}` },
  Content: { Default: `notice.${PopID}.text` },
  Long: true,
});

/**
 * The spread has to come first, so that Long: false replaces the helper's true.
 */
export const CommonNotice: Rows<'CommonNotice'> = [
  notice('term'),
  notice('policy'),
  { ...notice('passport'), Long: false },
  { ...notice('invite'), Long: false },
];
