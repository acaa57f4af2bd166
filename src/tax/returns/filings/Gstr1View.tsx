/*
 * Shows what the GSTR-1 of a period will carry and shares the file for the portal. The section
 * counts and the bill list are two separate loads, each with its own Figures, so one can show
 * while the other is still loading. The export is a third call, made only when the button is
 * pressed.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useShare } from '#/books/reports/parts/useShare'
import { tr, trf } from '#/i18n/tr'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Button } from '#/ui/form/Button'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Row } from '#/ui/form/Row'
import { useLoad } from '#/ui/page/useLoad'
import { getGstr1, getGstr1Draft, getGstr1Export, GSTR1_SECTIONS, type Gstr1Draft } from '../client'
import { Figures } from '../parts/Figures'
import { boundsOf } from '../rules/boundsOf'

/**
 * Limits the bills drawn, not the credit notes. With 45 bills, 30 rows appear and then "…and 15
 * more."
 */
const SHOWN = 30

/** What the sales return will carry, and the file for the portal. */
export function Gstr1View({ period }: { period: string }) {
  // Only the length of each section is shown, and a section missing from the answer counts as 0.
  const sections = useLoad(() => getGstr1(boundsOf(period)), [period])
  const draft = useLoad(() => getGstr1Draft(boundsOf(period)), [period])
  const { sharing, problem, share } = useShare<'file'>()
  // The name itself marks the file as a draft and carries the period, so files of different
  // periods can be told apart once shared.
  const fileName = `GSTR1_DRAFT-FOR-CA_${period}.json`
  return (
    <>
      <Figures load={sections}>
        {(answer) => (
          <>
            {GSTR1_SECTIONS.map(({ key, label }) => (
              <Row key={key} label={tr(label)} value={String(answer[key]?.length ?? 0)} />
            ))}
          </>
        )}
      </Figures>
      <View style={styles.bills}>
        <Label>{tr('B2B BILLS (PRE-CHECK)')}</Label>
        <Figures load={draft}>{(answer) => <Documents draft={answer} />}</Figures>
      </View>
      <Button
        kind="ghost"
        label={tr('Share the GSTR-1 file for the portal')}
        busy={sharing !== null}
        onPress={() =>
          void share('file', fileName, 'application/json', async () =>
            JSON.stringify(await getGstr1Export(period)),
          )
        }
      />
      <Foot>
        {tr(
          "The GST portal's own JSON format. Upload it in the offline tool or the portal; nothing is filed from here.",
        )}
      </Foot>
      <Foot>{tr('Draft for your CA to check before filing.')}</Foot>
      <ErrorNote message={problem} />
    </>
  )
}

function Documents({ draft: { b2b, creditNotes } }: { draft: Gstr1Draft }) {
  if (b2b.length === 0) return <Foot>{tr('No issued bills in this period.')}</Foot>
  // A bill without a number reads "Draft", and a missing or empty GSTIN reads "no GSTIN". For
  // credit notes the minus sign is put before the formatted amount, which itself is passed on
  // unchanged.
  return (
    <>
      {b2b.slice(0, SHOWN).map(({ documentId, number, gstin, totalTaxPaise }) => (
        <Row
          key={documentId}
          label={`${number ?? tr('Draft')} · ${gstin || tr('no GSTIN')}`}
          value={formatPaise(totalTaxPaise)}
        />
      ))}
      {b2b.length > SHOWN && <Foot>{trf('…and {0} more.', b2b.length - SHOWN)}</Foot>}
      {creditNotes.map(({ documentId, number, totalTaxPaise }) => (
        <Row
          key={documentId}
          label={trf('Credit note {0}', number ?? '')}
          value={`−${formatPaise(totalTaxPaise)}`}
        />
      ))}
    </>
  )
}

const styles = StyleSheet.create({ bills: { marginVertical: 12 } })
