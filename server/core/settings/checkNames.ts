import { nameTwice } from '#/desks/kit/rules/nameTwice'
import { refuse } from '../../frame/refusal'

/** For a list whose rows are found by their name: of two alike, the second one's price would never count. */
export function checkNames(list: readonly { name: string }[]): void {
  const twice = nameTwice(list)
  if (twice !== undefined) {
    refuse(422, 'NAME_TWICE', `${twice} is there twice. Give each its own name.`)
  }
}
