/*
 * Turns the items and customers on this device into files and offers them for sharing: one JSON
 * backup, or a CSV sheet of a single list. Each button goes through the work slot of the page,
 * builds a name and a body, and ends in the same share step. That step records the export only
 * when sharing worked. A role without the export right sees a text instead of the buttons.
 */
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Button } from '#/ui/form/Button'
import { useTheme } from '#/ui/theme/theme'
import { backupFilename } from '#/settings/data/rules/backup'
import { customersToCsv, forSpreadsheet, itemsToCsv } from '#/settings/data/rules/sheets'
import { backupOf, deviceCopy } from '../deviceCopy'
import { lastCopy } from '../rules/figureWords'
import { shareCopy } from '../shareCopy'
import type { BackupWork } from './BackupScreen'

interface CopyCardProps {
  legalName: string | null
  /**
   * Epoch milliseconds, or null when no export is on record.
   */
  lastExportAt: number | null
  work: BackupWork
  onShared: () => Promise<void>
}

/** Files that the shop keeps somewhere else than on its phone. */
export function CopyCard({ legalName, lastExportAt, work, onShared }: CopyCardProps) {
  const t = useTheme()
  const { busy, run } = work
  const mayExport = canDo(useMyBoxes(), 'data.export')
  const last = lastCopy(lastExportAt, Date.now())

  // This return stays below the hooks, since React needs the same hooks in the same order on each
  // render, whatever the role.
  if (!mayExport) {
    return (
      <Card>
        <Body>
          {tr(
            'Your role may not download the shop’s lists. The owner can allow it in Team & roles.',
          )}
        </Body>
      </Card>
    )
  }

  // shareCopy has already told the user about a failure when it answers false, so the old export
  // time is simply left standing.
  const share = async (name: string, body: string, type: string) => {
    if (await shareCopy(name, body, type)) await onShared()
  }
  const sendBackup = async () => {
    const { name, body } = await backupOf(legalName)
    await share(name, body, 'application/json')
  }
  // Reads the device again on each press, so the sheet holds the records of that moment and not
  // those of the last render.
  const sendSheet = async (list: 'items' | 'customers') => {
    const { items, customers } = await deviceCopy()
    const csv = list === 'items' ? itemsToCsv(items) : customersToCsv(customers)
    // Without a legal name the items sheet is named from "kelmora-items", so the two lists still
    // get different names.
    const name = backupFilename(`${legalName ?? 'kelmora'}-${list}`, Date.now(), 'csv')
    await share(name, forSpreadsheet(csv), 'text/csv')
  }
  // The list doubles as the name of the job: while "items" runs, that button shows the dots, the
  // customers button keeps its label, and both are disabled.
  const sheet = (list: 'items' | 'customers', label: string) => (
    <View style={{ flex: 1 }}>
      <Button
        kind="ghost"
        label={busy === list ? '…' : label}
        disabled={busy !== null}
        onPress={() => void run(list, () => sendSheet(list))}
      />
    </View>
  )

  return (
    <Card>
      <Body>
        {tr(
          'Send a copy of your items and customers to yourself — on WhatsApp, Drive or email. Keep it somewhere that is not this phone, because the phone is the thing that gets lost.',
        )}
      </Body>
      <Body dim style={{ marginTop: 8, ...(last.isOld && { color: t.danger }) }}>
        {last.text}
      </Body>
      <Button
        label={busy === 'json' ? tr('Preparing…') : tr('Send a backup file')}
        disabled={busy !== null}
        onPress={() => void run('json', sendBackup)}
      />
      <Body dim style={{ marginTop: 8 }}>
        {tr(
          'This is the one to keep — it holds your items and your customers in one file, and Bring in my old shop reads it back. Your bills are not in it; those come back from your account when you sign in.',
        )}
      </Body>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        {sheet('items', tr('Items as a sheet'))}
        {sheet('customers', tr('Customers as a sheet'))}
      </View>
      <Body dim style={{ marginTop: 8 }}>
        {tr(
          'Sheets open in Excel, so you can read your own shop without us in the middle. Prices are in rupees. These come back in too, one list at a time — the backup file above is simply both lists at once.',
        )}
      </Body>
    </Card>
  )
}
