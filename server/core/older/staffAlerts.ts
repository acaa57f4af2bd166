import type { Database } from '../../frame/database'

/**
 * Nothing obeyed this switch, and it began as off: whoever saved another one of its screen saved that, too. The staff
 * keeps the alerts that it has read all along.
 */
export function keepStaffAlerts(db: Database): void {
  db.run(
    `UPDATE records SET data = json_set(data, '$.staffAlertsEnabled', json('true'))
     WHERE kind = 'notificationPreferences'`,
  )
}
