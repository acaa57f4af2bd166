import { trk } from '#/i18n/tr'
import { ACCESS_ACTIONS, ACCESS_GRID, type AccessAction } from './accessGrid'

export interface AccessChange {
  kind: 'gain' | 'lose'
  actions: AccessAction[]
  /** The grid's own label, whatever the trade calls the line. */
  line: string
}

/** {0} is the member, {1} the verbs and {2} the line. */
export const CHANGE_SENTENCE: Readonly<Record<AccessChange['kind'], string>> = {
  gain: trk('{0} will now be able to {1}: {2}'),
  lose: trk('{0} will no longer be able to {1}: {2}'),
}

/** What a member gains and loses, line by line. */
export function accessChanges(before: readonly string[], after: readonly string[]): AccessChange[] {
  return ACCESS_GRID.flatMap(({ lines }) =>
    lines.flatMap(({ label, cells }) => {
      const only = (there: readonly string[], notThere: readonly string[]) =>
        ACCESS_ACTIONS.filter((action) => {
          const box = cells[action]
          return box !== undefined && there.includes(box) && !notThere.includes(box)
        })
      const changes: AccessChange[] = [
        { kind: 'lose', actions: only(before, after), line: label },
        { kind: 'gain', actions: only(after, before), line: label },
      ]
      return changes.filter(({ actions }) => actions.length > 0)
    }),
  )
}
