import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { CustomerField } from '#/documents/parts/CustomerField'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { DatePick } from '#/ui/form/DatePick'
import { BranchAndRisk } from './BranchAndRisk'
import { EwayDetails } from './EwayDetails'
import { Freight } from './Freight'
import { Labelled } from './Labelled'
import { RouteAndGoods } from './RouteAndGoods'
import { type LrFormProps, type LrFormState, useLrForm } from './useLrForm'

/** Writes a lorry receipt, or changes one. */
export function LrForm(props: LrFormProps) {
  const { existing, start } = props
  const form = useLrForm(props)
  const { draft, change, isBusy, problem, save, today } = form
  return (
    <View>
      <Card>
        <Labelled label={tr('LR date')}>
          <DatePick
            value={draft.lrDate}
            onChange={(lrDate) => change({ lrDate: lrDate || today })}
            hint={tr('LR date')}
            label={tr('LR date')}
            name=""
            style={styles.pick}
          />
        </Labelled>
      </Card>
      <Parties form={form} said={start?.consigneeSaid} />
      <RouteAndGoods form={form} />
      <BranchAndRisk form={form} numberedBy={existing?.bookingBranchId} />
      <EwayDetails form={form} />
      <Freight form={form} />
      <Card>
        <Input
          placeholder={tr('Note (optional)')}
          value={draft.notes}
          onChangeText={(notes) => change({ notes })}
          maxLength={1000}
          editable={!isBusy}
          multiline
        />
      </Card>
      {problem !== '' && <Note>{problem}</Note>}
      <View style={styles.foot}>
        <Btn label={saveLabel(isBusy, !existing)} disabled={isBusy} onPress={() => void save()} />
      </View>
      <Note>
        {tr(
          'The freight bill is made from the lorry receipts and priced by the GST engine. The value of the goods is printed on the LR, never billed.',
        )}
      </Note>
    </View>
  )
}

function saveLabel(isBusy: boolean, isNew: boolean): string {
  if (isBusy) return tr('Saving…')
  return isNew ? tr('Save lorry receipt') : tr('Save changes')
}

function Parties({ form, said }: { form: LrFormState; said: string | undefined }) {
  const { draft, change, isBusy } = form
  return (
    <>
      <Section>{tr('CONSIGNOR (SENDS THE GOODS)')}</Section>
      <CustomerField
        value={draft.consignor}
        onChange={(consignor) => change({ consignor })}
        disabled={isBusy}
      />
      <Section>{tr('CONSIGNEE (RECEIVES THE GOODS)')}</Section>
      <CustomerField
        value={draft.consignee}
        onChange={(consignee) => change({ consignee })}
        disabled={isBusy}
      />
      {!draft.consignee && said?.trim() ? (
        <Words>{trf('Said: {0}. Pick the party.', said)}</Words>
      ) : null}
    </>
  )
}

const styles = StyleSheet.create({
  pick: { marginBottom: 0 },
  foot: { marginVertical: 10 },
})
