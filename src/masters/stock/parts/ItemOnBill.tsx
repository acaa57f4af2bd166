import { useNotTakenIn } from '../useNotTakenIn'
import { TakeInFirst, type TakeInFirstProps } from './TakeInFirst'

interface ItemOnBillProps extends Pick<TakeInFirstProps, 'unit' | 'onOpenBill'> {
  /** On the server. */
  productId: string
}

/** Stands beside a quantity that somebody enters by hand, and is mostly nothing. */
export function ItemOnBill({ productId, ...more }: ItemOnBillProps) {
  const goods = useNotTakenIn().get(productId)
  return goods ? <TakeInFirst goods={goods} {...more} /> : null
}
