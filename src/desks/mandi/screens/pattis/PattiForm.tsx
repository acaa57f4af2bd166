import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise, paiseToInput } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { errText } from '#/ui/doc/errText'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { DatePick } from '#/ui/form/DatePick'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { askToLeave } from '#/ui/page/useAskedBack'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { createMandiPatti, getMandiFarmer } from '#/desks/mandi/client'
import type { MandiFarmer, MandiPatti } from '#/desks/mandi/types/pattis'
import { FormLabel } from '#/ui/form/FormLabel'
import { Words } from '#/ui/Words'
import { DeductionRows } from './DeductionRows'
import { LotPicks } from './LotPicks'
import { PattiPreviewCard } from './PattiPreviewCard'
import { usePattiDraft } from './usePattiDraft'
import { useReloadOnceSent } from '#/desks/retail/parts/useReloadOnceSent'

interface PattiFormProps {
  farmerId: string
  onSaved: (patti: MandiPatti) => void
  /** Leaves the form, once whoever typed in it has said so. */
  onBack: () => void
}

export function PattiForm(props: PattiFormProps) {
  const { farmerId } = props
  const { data, error, reload } = useLoad(() => getMandiFarmer(farmerId), [farmerId])
  useReloadOnceSent(reload)
  // Once it is made, no lot waits any more: its form still has to tell what became of it.
  const [farmer, setFarmer] = useState<MandiFarmer>()
  if (data && data !== farmer && data.lotsToSettle.length > 0) setFarmer(data)
  if (farmer) return <Draft {...props} farmer={farmer} />
  if (!data) {
    return error ? (
      <ErrorState body={errText(error)} onRetry={() => void reload()} />
    ) : (
      <LoadingRows rows={5} />
    )
  }
  return <Note>{tr('This farmer has no sold lot waiting for a patti.')}</Note>
}

function Draft({ farmerId, farmer, onSaved, onBack }: PattiFormProps & { farmer: MandiFarmer }) {
  const [isSaved, setIsSaved] = useState(false)
  const booking = useBooking<MandiPatti>({
    form: `patti of ${farmerId}`,
    doing: tr('make the patti'),
    tell: ({ number, netPaise }) => `${number} · ${formatPaise(netPaise)}`,
    onFound: onSaved,
  })
  const { busy, isLost } = booking
  const draft = usePattiDraft(farmerId, farmer, isLost)
  const { pattiDate, advance, advancePaise, preview, body, problem } = draft
  useBackGuard(draft.isTyped && !isSaved, () => askToLeave(onBack))
  const suggested = preview?.suggestedAdvancePaise ?? 0

  async function make(): Promise<void> {
    if (!body) return
    const patti = await booking.book((keyed) => createMandiPatti(body, keyed))
    if (!patti) return
    setIsSaved(true)
    onSaved(patti)
  }
  return (
    <>
      <Section>{trf('Patti for {0}', farmer.name)}</Section>
      <Section>{tr('Lots in this patti')}</Section>
      <LotPicks lots={farmer.lotsToSettle} draft={draft} />
      {draft.hasPartSold && (
        <Card gap={8}>
          <FormLabel>{tr('The unsold part')}</FormLabel>
          <Chips
            options={[
              ['CARRY', tr('Keep it on the yard as a new lot')],
              ['RETURN', tr('Send it back to the farmer')],
            ]}
            value={draft.unsold}
            onChange={draft.setUnsold}
          />
          <Words tone="quiet">
            {tr("This patti pays for what was sold. The rest is still the farmer's.")}
          </Words>
        </Card>
      )}
      <Card gap={8}>
        <FormLabel>{tr('Patti date')}</FormLabel>
        <DatePick
          value={pattiDate}
          onChange={draft.setPattiDate}
          hint={tr('Patti date')}
          label={tr('Patti date')}
        />
        <GuideAnchor id="mandi.deductions" style={{ gap: 8 }}>
          <DeductionRows
            rows={draft.rows}
            setRows={draft.setRows}
            invalid={draft.invalid}
            busy={busy}
          />
        </GuideAnchor>
        <FormLabel>{tr('Advance to recover (₹)')}</FormLabel>
        <Input
          name=""
          aria-label={tr('Advance to recover (₹)')}
          value={advance}
          onChangeText={draft.setAdvance}
          keyboardType="decimal-pad"
          editable={!busy}
        />
        <Words tone={advancePaise === null ? 'danger' : 'quiet'}>
          {trf('{0} of advances is left to recover', formatPaise(farmer.toRecoverPaise))}
        </Words>
        {suggested > 0 && suggested !== advancePaise && (
          <Btn
            kind="ghost"
            label={trf('Take back {0} of the advance', formatPaise(suggested))}
            disabled={busy}
            onPress={() => draft.setAdvance(paiseToInput(suggested))}
          />
        )}
      </Card>
      <GuideAnchor id="mandi.patti">
        <Section>{tr('The patti')}</Section>
        {body && !preview && !problem && !isLost && <LoadingRows rows={3} />}
        {problem !== '' && <Note whole>{problem}</Note>}
        {preview && <PattiPreviewCard preview={preview} />}
      </GuideAnchor>
      <GuideAnchor id="mandi.makePatti">
        {booking.problem !== '' && (
          <View style={{ marginBottom: 8 }}>
            <Words
              tone="danger"
              alert
            >{`${tr('Could not make the patti')}. ${booking.problem}`}</Words>
          </View>
        )}
        <Btn
          label={busy ? tr('Saving…') : tr('Make the patti')}
          disabled={busy || !(draft.canMake || (isLost && body))}
          onPress={() => void make()}
        />
      </GuideAnchor>
    </>
  )
}
