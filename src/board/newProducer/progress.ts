/*
 * Compares a producer with the kind one level below it, separately for each production type, and
 * lists its products with a status. Without producer data no type passes the filter, so both flags
 * are false and the list is empty.
 */
import type { ProducerAttr, ProducerDetail } from '../kinds/ProducerAttr.ts';
import type { ThingAttr } from '../kinds/ThingAttr.ts';
import { PROD_TYPES } from '../producer/PROD_TYPE.ts';
import { findLowerKind, findProducerAttr } from '../questions/kinds.ts';
import { NEW_LIST_PROD_STATUS } from './NewProdListThing.ts';

const producerOf = (attr: ThingAttr | undefined): ProducerAttr | undefined =>
  attr?.produce ? findProducerAttr(attr.id) : undefined;

/** a product's own share of the cumulative chances */
const chance = ({ rate }: ProducerDetail, at: number): number => (rate[at] ?? 0) - (rate[at - 1] ?? 0);

/**
 * Products are matched by id, since their positions may differ between levels. With cumulative
 * rates of 50, 100 before and 30, 100 now, the second product rises from 50 to 70 and is UP; the
 * first falls to 30 and is NORMAL, as an unchanged one would be.
 */
function statusOf(detail: ProducerDetail, at: number, before: ProducerDetail | undefined): NEW_LIST_PROD_STATUS {
  const old = before?.product.indexOf(detail.product[at]!) ?? -1;
  if (!before || old < 0) return NEW_LIST_PROD_STATUS.NEW;
  return chance(before, old) < chance(detail, at) ? NEW_LIST_PROD_STATUS.UP : NEW_LIST_PROD_STATUS.NORMAL;
}

/** What a producer does better than the level before it, and what it brings. */
export function progressOf(attr: ThingAttr) {
  const details = producerOf(attr)?.detail;
  const before = producerOf(findLowerKind(attr))?.detail;
  const types = PROD_TYPES.filter((type) => details?.[type].valid);
  return {
    holdsMore: types.some((type) => !!before && details![type].full > before[type].full),
    isFaster: types.some((type) => !!before && details![type].cd < before[type].cd),
    products: types.flatMap((type) =>
      details![type].product.map((id, at) => ({ id, status: statusOf(details![type], at, before?.[type]) })),
    ),
  };
}
