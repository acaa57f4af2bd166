/*
 * Shows the ledger of one customer for a period. Statement first shows the search, and once a
 * party is picked it swaps the search for the name and a PeriodView. Changing the customer clears
 * the party, which brings the search back with the text typed before.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { type ContactListItem, getContactLedger, listContacts } from '#/masters/parties/client'
import { shownName } from '#/masters/parties/rules/partyName'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Field } from '#/ui/page/Field'
import { Row } from '#/ui/page/Row'
import { useLoad } from '#/ui/page/useLoad'
import { TableCard } from '#/books/reports/parts/TableCard'
import { ledgerTable } from '#/books/reports/rules/bookTables'
import { PeriodView } from './PeriodView'

/**
 * Counted after the vendors are taken out, so they use up none of the 20 places.
 */
const MOST = 20

type Party = Pick<ContactListItem, 'id' | 'displayName'>

interface CustomerSearchProps {
  text: string
  onText: (text: string) => void
  onPick: (party: Party) => void
}

function CustomerSearch({ text, onText, onPick }: CustomerSearchProps) {
  // The text is trimmed in the request and in the key alike, so a space typed after a name asks
  // for nothing new. An empty text is asked for too.
  const { data } = useLoad(() => listContacts(text.trim()), [text.trim()])
  // While the next letters are looked up, the list before them stays: it would flicker else.
  const [last, setLast] = useState(data)
  // Setting state during render makes React run this component again before it draws. The
  // comparison with `last` ends that: without it each run would set the state anew.
  if (data && data !== last) setLast(data)
  // Undefined until the first reply, so 'No customer found' appears only for a list that came back
  // empty. Every type but VENDOR stays in.
  const customers = last?.items.filter(({ type }) => type !== 'VENDOR').slice(0, MOST)
  return (
    <Card>
      <Field
        label={tr('Search customers')}
        placeholder={tr('Pick a customer')}
        value={text}
        onChangeText={onText}
      />
      {customers?.map((party, at) => (
        <Row key={party.id} first={at === 0} onPress={() => onPick(party)}>
          <View style={styles.words}>
            <Body strong>{shownName(party.displayName)}</Body>
            {party.phone ? <Body dim>{party.phone}</Body> : null}
          </View>
        </Row>
      ))}
      {customers?.length === 0 && <Body dim>{tr('No customer found')}</Body>}
      <Body dim style={styles.foot}>
        {tr(
          'Pick a customer to see their statement. For everyone at once, open the All Parties Report.',
        )}
      </Body>
    </Card>
  )
}

export function Statement() {
  // Kept here and not in CustomerSearch, which is unmounted while a party is shown and would lose
  // it.
  const [text, setText] = useState('')
  const [party, setParty] = useState<Party | null>(null)
  if (!party) return <CustomerSearch text={text} onText={setText} onPick={setParty} />
  // The party id is passed as `kind` so that the load is keyed by customer as well as by days.
  // PeriodView goes away when the customer is changed, so the next one starts again at 'fy'.
  return (
    <>
      <Card>
        <View style={styles.picked}>
          <View style={styles.words}>
            <Body strong>{shownName(party.displayName)}</Body>
          </View>
          <Chip label={tr('Change customer')} onPress={() => setParty(null)} />
        </View>
      </Card>
      <PeriodView
        start="fy"
        kind={party.id}
        ask={(days) => getContactLedger(party.id, days)}
        renderReport={(reply) => <TableCard table={ledgerTable(reply, tr)} />}
      />
    </>
  )
}

const styles = StyleSheet.create({
  words: { flex: 1 },
  picked: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  foot: { marginTop: 10 },
})
