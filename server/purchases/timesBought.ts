import type { Account } from '../Account.ts';

export const timesBought = ({ packsBought }: Account, packId: number): number => packsBought[packId]?.count ?? 0;
