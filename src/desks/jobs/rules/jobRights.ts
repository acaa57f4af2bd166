import type { AccessBox } from '#/settings/team/rules/accessGrid'

/** Where whoever repairs things may put a job: the rest is between the shop and its customer. */
export const WORK_STEPS: readonly string[] = ['IN_PROGRESS', 'READY']

/** What somebody may do on a job card: whoever sees jobs and takes goods out of stock works on them. */
export function jobRights(can: (box: AccessBox) => boolean) {
  const mayChange = can('billing.write')
  return {
    mayChange,
    mayWork: mayChange || (can('billing.read') && can('inventory.write')),
    mayTakeMoney: can('payments.write'),
  }
}
