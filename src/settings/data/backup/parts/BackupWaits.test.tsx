/*
 * Runs a due backup from the server's clock to a file on the phone, through the card's own button.
 */
import { screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { until } from '#test/until'
import { AREAS } from '#server/areas/table'
import { runClockwork } from '#server/frame/clockwork'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { documents } from '#/platform/files'
import { BackupWaits } from './BackupWaits'

it('asks the owner for the backup that waits for this phone, until it is kept', async () => {
  const { clock, database, send } = await openShop('kirana', '2027-01-15T03:50:00+05:30')
  await send('PUT /backup-schedule', { enabled: true, frequency: 'DAILY', hour: 4 })
  // 900,000 ms are 15 minutes: the clock goes from 03:50 to 04:05 and passes the daily run at 4.
  clock.now += 900_000
  runClockwork(database, AREAS)

  const user = showScreen(<BackupWaits />)
  await user.click(await screen.findByRole('button', { name: 'Save it now' }))
  await until(() => expect(screen.queryByText(/Your backup is ready/)).toBeNull())
  // The card's disappearance alone would not prove that a file was written or that the server was
  // told, so both are checked.
  expect(await documents.list('kelmora-backups')).toHaveLength(1)
  expect((await send('GET /backup-schedule')).data).toMatchObject({ devicePending: false })
})
