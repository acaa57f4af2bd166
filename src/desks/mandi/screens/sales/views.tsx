import type { DeskViews } from '../desk'

export const salesViews: DeskViews<'sales' | 'bills'> = {
  sales: null,
  bills: null,
}
