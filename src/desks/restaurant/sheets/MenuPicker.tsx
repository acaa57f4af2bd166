import type { Product } from '#/store/records/Product'

export interface MenuPickerProps {
  onPick: (dish: Product) => void
}

/** The menu below an order; a dish with portions asks which one. */
export const MenuPicker = (_props: MenuPickerProps) => null
