import { area } from '../../frame/area'

export const answers = area({})
