/** The stars with which each feature opens: never two with one build, so that each has its moment. */
export const opensAt = {
  signIn: 2,
  floatingGift: 6,
  specialDeal: 8,
  advertCollection: 10,
  growthFund: 12,
  seasonPass: 14,
  wishingBottle: 16,
  blindBox: 18,
  // the card collection comes with the second chapter, at 20
  memorial: 22,
  welcomePack: 24,
  makeup: 26,
  treasure: 28,
  dailyPacks: 30,
  newbieBingo: 32,
  jigsaw: 34,
  producerPacks: 36,
  bingo: 38,
  gallery: 40,
  petPack: 42,
  ranking: 44,
} as const;
