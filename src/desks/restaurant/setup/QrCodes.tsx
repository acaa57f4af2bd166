/*
 * Shows a card that fetches and prints the sheet of table codes. A press asks the client for the
 * sheet's address and headers, passes both to the download and print step, and gives the outcome
 * to one shared check. The busy flag spans the whole run and, together with the connection state,
 * decides whether the button can be pressed.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { downloadAndPrint } from '#/sell/issued/files/printFiles'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { qrSheetSource } from '../client'

/** The codes that stick on the tables. */
export function QrCodes() {
  const { online } = useConnection()
  const [busy, setBusy] = useState(false)
  async function print(): Promise<void> {
    setBusy(true)
    // One catch covers both steps, so a rejected request and a rejected download end as the same
    // failed result. The line that clears busy is therefore reached either way.
    const result = await qrSheetSource()
      .then(({ url, headers }) => downloadAndPrint(url, headers, 'table-qr-codes.pdf'))
      .catch(() => ({ ok: false, reason: 'failed' }) as const)
    setBusy(false)
    // A result with the reason 'shared' is not ok either, but it raises no alert.
    if (!result.ok && result.reason !== 'shared') {
      alert(
        tr('Could not get the QR sheet'),
        tr('Is your online store live? Check Menu › Online Store.'),
      )
    }
  }
  return (
    <>
      <Section>{tr('Table QR codes')}</Section>
      <Card>
        <Body>
          {tr(
            'Guests scan the code on their table, see your menu and send an order. It waits on the table until your staff accept it — nothing reaches the kitchen by itself.',
          )}
        </Body>
        <Body dim>
          {tr('Your online store must be live, and the dishes listed on it (Menu › Online Store).')}
        </Body>
        <View style={{ marginTop: 10 }}>
          <Btn
            label={busy ? tr('Working…') : tr('Print table QR codes')}
            disabled={busy || !online}
            onPress={() => void print()}
          />
        </View>
      </Card>
    </>
  )
}
