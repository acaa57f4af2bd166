/*
 * Offers the shop's data as one CSV file per list and passes each to the phone's share dialog.
 * Opening the card shows the lists; pressing one runs `send`, which fetches the list, prepares its
 * text for spreadsheets and shares it. `running` ties the two together: it names the list being
 * sent, shows the spinner on it and blocks the rest. Whatever goes wrong ends in an alert, so
 * `send` can be called without waiting for it.
 */
import { useState } from 'react'
import { ActivityIndicator, View } from 'react-native'
import { exportAndShare } from '#/books/reports/files/appFiles'
import { tr } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import { alert } from '#/platform/alert'
import { keepsStock } from '#/trade/rules/keepsStock'
import { useTrade } from '#/trade/useTrade'
import { isForbidden } from '#/ui/page/failures'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { forSpreadsheet } from '#/settings/data/rules/sheets'
import { exportEntity } from '../client'
import { EXPORT_ENTITIES, exportFilename } from '../rules/exports'

/**
 * Being forbidden gets its own text, because trying again will not help and the owner can. Another
 * `ApiError` speaks for itself, and anything else, such as a fault while the file is prepared,
 * gets the general sentence.
 */
function whyNot(error: unknown): string {
  if (isForbidden(error)) {
    return [
      tr('Your account is not allowed to read this, so it cannot be exported. Ask the shop '),
      tr('owner to send it to you.'),
    ].join('')
  }
  return error instanceof ApiError ? error.message : tr('Something went wrong.')
}

/** The shop's data as spreadsheets, one list at a time, and the way to whoever wants to leave. */
export function ExportCard({ onAccount }: { onAccount: () => void }) {
  const [isOpen, setOpen] = useState(false)
  // The entity being exported, or null when idle. One value for the whole card is enough, since
  // one export runs at a time.
  const [running, setRunning] = useState<string | null>(null)
  const trade = useTrade()
  // The stock list is dropped for a trade that keeps no stock; the other lists are offered to
  // every trade.
  const offered = EXPORT_ENTITIES.filter(({ entity }) => entity !== 'stock' || keepsStock(trade))

  async function send(entity: string, label: string): Promise<void> {
    setRunning(entity)
    try {
      const { job, csv } = await exportEntity(entity)
      // Emptiness is judged by the job's row count and not by the text. Returning from here still
      // passes through `finally`, so the rows become usable again.
      if (job.rowCount === 0) {
        alert(label, tr('There is nothing here yet, so the file would be empty.'))
        return
      }
      // The mark of the server's file is lost where its text is read.
      const file = forSpreadsheet(csv)
      const result = await exportAndShare(exportFilename(entity), file, 'text/csv')
      if (result.ok) return
      // Sharing reports failure in its result instead of throwing. The reason `unavailable` gets
      // advice about installing an app; for other reasons the detail is shown, or a general
      // sentence if it is empty.
      alert(
        tr('Could not share the file'),
        result.reason === 'unavailable'
          ? [
              tr(
                'This phone has no app to send the file to. Try again after installing WhatsApp, ',
              ),
              tr('Drive or email.'),
            ].join('')
          : result.detail || tr('Something went wrong writing the file.'),
      )
    } catch (error) {
      alert(label, whyNot(error))
    } finally {
      // Runs after success, after an empty list and after an error alike; without it the rows
      // would stay without a press handler.
      setRunning(null)
    }
  }

  // While a list is being sent no row has an `onPress`, so a second press starts nothing. With
  // contacts running, for example, that row shows the spinner at full strength and the others fade
  // to half.
  return (
    <Card>
      <Row first onPress={() => setOpen(!isOpen)}>
        <View style={{ flex: 1 }}>
          <Body strong>{tr('Get a copy of my data')}</Body>
          <Body dim>
            {tr(
              'A spreadsheet you can open anywhere, or send to yourself. It is yours, and you do not have to be leaving to ask for it.',
            )}
          </Body>
        </View>
        <Body>{isOpen ? '⌄' : '›'}</Body>
      </Row>
      {isOpen &&
        offered.map(({ entity, label, detail }) => (
          <View key={entity} style={{ opacity: running && running !== entity ? 0.5 : 1 }}>
            <Row onPress={running ? undefined : () => void send(entity, label)}>
              <View style={{ flex: 1 }}>
                <Body strong>{label}</Body>
                <Body dim>{detail}</Body>
              </View>
              {running === entity ? <ActivityIndicator size="small" /> : <Body>{tr('Send')}</Body>}
            </Row>
          </View>
        ))}
      <Row onPress={onAccount}>
        <View style={{ flex: 1 }}>
          <Body strong>{tr('Delete my account or my business')}</Body>
          <Body dim>
            {tr('Both are in My Account, and both explain exactly what happens first')}
          </Body>
        </View>
        <Body>›</Body>
      </Row>
    </Card>
  )
}
