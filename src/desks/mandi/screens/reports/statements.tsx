/*
 * Account statements for one farmer or one buyer over a period. The chosen party belongs to the
 * caller and comes in as a prop, while the period is local to each view. ReportBody is rendered
 * once a party is there, so no statement is requested before that; until then a note asks for one.
 */
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Note } from '#/ui/doc/Note'
import { mandiBuyerStatement, mandiFarmerStatement } from '#/desks/mandi/client'
import { TablesBlock } from '#/desks/mandi/parts/TablesBlock'
import { buyerStatementTables, farmerStatementTables } from '#/desks/mandi/rules/tables/statements'
import { type FilterChoice, PartyFilter } from './filters'
import { PeriodBar } from './PeriodBar'
import { WORDS } from './registers'
import { ReportBody } from './ReportBody'
import { usePeriodEnds } from './usePeriodEnds'

/**
 * The caller holds the party, so the choice can outlive the view and can be set from elsewhere.
 * Null means that nobody is picked or that the filter was cleared.
 */
interface StatementProps {
  party: FilterChoice | null
  setParty: (party: FilterChoice | null) => void
}

export function FarmerStatementView({
  party,
  setParty,
  onFarmer,
}: StatementProps & { onFarmer: (id: string) => void }) {
  // A statement starts at the first day that fyRange gives for today and runs up to today. This
  // state is lost when the view unmounts, unlike the party.
  const period = usePeriodEnds('year')
  const { from, to } = period
  // The button and the report sit inside the party check because both read party.id. The id comes
  // first in the question list, so picking another farmer changes the question even when the dates
  // stay as they are.
  return (
    <>
      <PartyFilter label={tr('Farmer')} side="VENDOR" value={party} onChange={setParty} />
      <PeriodBar {...period} quick />
      {party ? (
        <>
          <Btn kind="ghost" label={tr("Farmer's page")} onPress={() => onFarmer(party.id)} />
          <ReportBody
            load={() => mandiFarmerStatement(party.id, { from, to })}
            question={[party.id, from, to]}
          >
            {(answer) => <TablesBlock items={farmerStatementTables(answer, WORDS)} />}
          </ReportBody>
        </>
      ) : (
        <Note>{tr('Pick a farmer to see his statement.')}</Note>
      )}
    </>
  )
}

/**
 * Mirrors the farmer view for the CUSTOMER side, without a button to the party's own page.
 */
export function BuyerStatementView({ party, setParty }: StatementProps) {
  const period = usePeriodEnds('year')
  const { from, to } = period
  return (
    <>
      <PartyFilter label={tr('Buyer')} side="CUSTOMER" value={party} onChange={setParty} />
      <PeriodBar {...period} quick />
      {party ? (
        <ReportBody
          load={() => mandiBuyerStatement(party.id, { from, to })}
          question={[party.id, from, to]}
        >
          {(answer) => <TablesBlock items={buyerStatementTables(answer, WORDS)} />}
        </ReportBody>
      ) : (
        <Note>{tr('Pick a buyer to see his statement.')}</Note>
      )}
    </>
  )
}
