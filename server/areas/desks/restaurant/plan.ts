import { seedRestaurant } from '../../../demo/seedRestaurant'
import { area } from '../../../frame/area'

/** Areas, tables and kitchen stations. */
export const answers = area({ seed: seedRestaurant })
