/*
 * Draws the switch and fields for tax kept back from a payment, for both directions: the shop
 * deducting from a supplier, or a customer having deducted from the shop. The draft and everything
 * derived from it live in useTds; the parts below get that one object and write back through its
 * set. Each draw derives a value again, and useTold passes it to the form when it has changed.
 * Depending on the draft, the block shows either the PAN declaration or the rate, base and quote,
 * and below them a reason field when a rule is broken.
 */
import { StyleSheet, Text, View } from 'react-native'
import {
  MAX_OVERRIDE_REASON,
  MIN_OVERRIDE_REASON,
  mayOverrideRule,
  redLine,
} from '#/billing/ruleRefusal'
import type { RuleCode } from '#/billing/ruleOverrides'
import { formatPaise } from '#/billing/units'
import { useKeptSeller } from '#/billing/useSeller'
import {
  TDS_ANOTHER,
  TDS_OF_BUYERS,
  TDS_OF_DEVELOPERS,
  TDS_PAYER_OTHER,
  TDS_PAYER_SMALL,
  TDS_TABLE,
  type TdsPayer,
  tdsNotes,
  tdsOtherSections,
  tdsRow,
  tdsSectionsFor,
} from '#/books/banking/rules/tdsSections'
import { tr, trf } from '#/i18n/tr'
import { isPan, isPersonsGstin } from '#/settings/business/rules/panOfGstin'
import { useTrade } from '#/trade/useTrade'
import { Card } from '#/ui/compact/Card'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import { Choice } from '#/ui/form/Choice'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { errorText } from '#/ui/form/failures'
import { Field } from '#/ui/form/Field'
import { Row } from '#/ui/form/Row'
import { type Colour, fonts, useTheme } from '#/ui/theme/theme'
import {
  baseOptions,
  baseSentence,
  type TdsValue,
  tdsWarningText,
} from '#/documents/purchases/rules/tdsValue'
import { ofSection } from './tdsDraft'
import { type Tds, type TdsOf, useTds, useTold } from './useTds'
import { useTdsPayer } from './useTdsPayer'

/**
 * What is inherited from TdsOf goes to useTds as a whole; the rest is for drawing and for the way
 * back to the form.
 */
interface TdsBlockProps extends TdsOf {
  title: string
  /** What is left for whoever is paid. */
  netLabel: string
  /** The section that is all but certain, such as that of a flat's buyer. */
  usualSection?: string | undefined
  /**
   * Gets off while the switch is off, waiting while something is still missing, and otherwise the
   * figures to save.
   */
  onChange: (value: TdsValue) => void
}

/** Income tax that is kept back from a payment, worked out by the server. */
export function TdsBlock({ title, netLabel, usualSection, onChange, ...of }: TdsBlockProps) {
  const tds = useTds(of)
  const { draft, set, broken, role, error } = tds
  // Has to default to true just as allowDeclaration does in useTds, or the fields shown and the
  // value told would disagree.
  const isOurs = of.allowDeclaration ?? true
  const gstin = useKeptSeller()?.gstin
  // The lower contractor rate applies when a customer deducted and this shop itself is a person or
  // HUF. When the shop deducts, its own GSTIN says nothing about the supplier, so the general rate
  // is used.
  const start = (code: string) => ofSection(code, !isOurs && isPersonsGstin(gstin))
  // A rate that differs from the section's general one counts as typed.
  const isTyped = draft.rate !== ofSection(draft.section).rate
  // Null keeps section and rate as they are when the block is switched on. With 194C at 2 the
  // switch asks start again, which may give 1; since 1 differs from 2, it then counts as typed and
  // survives switching off and on. A usualSection is set afresh each time.
  const begun = usualSection ?? (isTyped ? null : draft.section)
  useTold(tds.value, onChange)
  // Payer and section change together here too, because each payer has a list of sections of its
  // own.
  const keepPayer = useTdsPayer(() => set({ payer: 'small', ...ofSection('194-IB') }))

  // Starts the new payer on the first section of his list, with its rate, and folds the further
  // sections away. The list must not be empty.
  function choosePayer(payer: TdsPayer): void {
    keepPayer(payer)
    set({ payer, showsOthers: false, ...ofSection(tdsSectionsFor(payer)[0]!.code) })
  }

  // The reason field waits for the role: while that is undefined, nobody can tell whether to ask
  // for a reason or to refuse.
  return (
    <Card flush style={styles.block}>
      <SwitchRow
        first
        label={title}
        sub={draft.isOn ? undefined : tr('Leave off if the full amount was paid.')}
        value={draft.isOn}
        // Chosen now: what it is for, and whose shop this is, is known later than the form is drawn.
        onChange={(isOn) => set({ isOn, ...(isOn && begun && start(begun)) })}
      />
      {draft.isOn && (
        <View style={styles.fields}>
          {isOurs && (
            <Choice
              label={tr('WHO IS PAYING?')}
              value={draft.payer}
              options={[
                { value: 'other', label: tr(TDS_PAYER_OTHER) },
                { value: 'small', label: tr(TDS_PAYER_SMALL) },
              ]}
              onChange={choosePayer}
            />
          )}
          <Section tds={tds} isOurs={isOurs} start={start} />
          {tds.isDeclared ? <Declaration tds={tds} /> : <Figures tds={tds} netLabel={netLabel} />}
          {broken && role !== undefined && <Override tds={tds} />}
          <ErrorNote message={error ? errorText(error) : null} />
        </View>
      )}
    </Card>
  )
}

function Small({ tone = 'textTertiary', children }: { tone?: Colour; children: string }) {
  return <Text style={[styles.small, { color: useTheme()[tone] }]}>{children}</Text>
}

/**
 * The alert role lets a screen reader announce the text when it appears.
 */
function Alarm({ children }: { children: string }) {
  return (
    <Text role="alert" style={[styles.small, { color: useTheme().danger }]}>
      {children}
    </Text>
  )
}

const RedLine = ({ code }: { code: RuleCode }) => <Alarm>{redLine(code, tr, trf)}</Alarm>

interface SectionProps {
  tds: Tds
  isOurs: boolean
  start: typeof ofSection
}

/**
 * Chooses the section and shows what goes with it. Picking one sets the rate as well, so a rate
 * typed before is replaced.
 */
function Section({ tds, isOurs, start }: SectionProps) {
  const t = useTheme()
  const { draft, set, isOutside } = tds
  const { payer, section, showsOthers } = draft
  // Further sections are offered only where the shop deducts; a customer's side lists the whole
  // table at once.
  const others = isOurs ? tdsOtherSections(payer) : []
  // In the realty trade both land sections are added for either kind of payer.
  const ofLand = useTrade() === 'realty' ? [TDS_OF_BUYERS, TDS_OF_DEVELOPERS] : []
  const usual = isOurs
    ? [...tdsSectionsFor(payer), ...(showsOthers ? others : []), ...ofLand]
    : [...TDS_TABLE, TDS_OF_BUYERS]
  const chosen = tdsRow(section)
  // Keeps the chosen section visible even if it is not in the list, such as a usualSection from
  // elsewhere or one whose group is folded away. The comparison is by object, not by code.
  const rows = chosen && !usual.includes(chosen) ? [...usual, chosen] : usual
  // Deposit duties fall on the one who deducts, so they are not shown when a customer did.
  const notes = isOurs ? tdsNotes(section) : null
  return (
    <>
      <Choice
        label={tr('SECTION')}
        value={section}
        options={rows.map(({ code, label }) => ({ value: code, label: `${code} ${tr(label)}` }))}
        onChange={(code) => set(start(code))}
      />
      {others.length > 0 && !showsOthers && (
        <Text
          role="button"
          style={[styles.link, { color: t.accentInk }]}
          onPress={() => set({ showsOthers: true })}
        >
          {tr(TDS_ANOTHER)}
        </Text>
      )}
      {chosen && <Small>{tr(chosen.hint)}</Small>}
      {notes && <Small>{[tr(notes.tan), tr(notes.due), notes.acts].join(' ')}</Small>}
      {isOutside && <RedLine code="TDS_SECTION_PERSON_HUF" />}
      {isOurs && section === '194C' && (
        <SwitchRow
          label={tr('Owns up to 10 goods carriages and gave a PAN declaration (194C(6)): no TDS')}
          value={draft.isDeclared}
          onChange={(isDeclared) => set({ isDeclared })}
        />
      )}
    </>
  )
}

function Declaration({ tds: { draft, set } }: { tds: Tds }) {
  // Trimmed for the check only, while the field keeps what was typed. An empty field shows no
  // error, yet the value still waits for a PAN.
  const pan = draft.pan.trim()
  return (
    <>
      <Field
        label={tr('PAN FROM THE DECLARATION')}
        autoCapitalize="characters"
        maxLength={10}
        value={draft.pan}
        onChangeText={(text) => set({ pan: text.toUpperCase() })}
        error={pan !== '' && !isPan(pan) ? tr('Type the PAN like ABCDE1234F.') : undefined}
      />
      <Small>
        {tr(
          'No TDS is cut. The declaration is saved and listed in the TDS report for the department.',
        )}
      </Small>
    </>
  )
}

/**
 * Here known has three states: undefined lets the user choose among the bases, an object offers
 * the amount the form knows, and null hides the choice because there is no separate amount before
 * GST.
 */
function Figures({ tds, netLabel }: { tds: Tds; netLabel: string }) {
  const { draft, set, rateBps, amountPaise, known, base, baseBreak, online } = tds
  // An unreadable rate is no error while an amount is typed, because the amount is then used in
  // its place. An empty rate isn't marked either.
  const isRateBad = draft.rate.trim() !== '' && rateBps === null && typeof amountPaise !== 'number'
  return (
    <>
      <Field
        label={tr('RATE, %')}
        keyboardType="decimal-pad"
        maxLength={6}
        value={draft.rate}
        onChangeText={(rate) => set({ rate })}
        error={isRateBad ? tr('Type the rate like 1, 2 or 0.75.') : undefined}
      />
      <Small>{tr('Section and rate are yours to confirm with your CA.')}</Small>
      {known !== null && (
        <>
          <Choice
            label={tr('TDS IS WORKED ON')}
            value={base}
            options={baseOptions(tds, base)}
            onChange={(chosen) => set({ base: chosen })}
          />
          <Small>{tr(baseSentence(tds, base))}</Small>
          {baseBreak && <RedLine code={baseBreak} />}
        </>
      )}
      <Field
        label={tr('TDS AMOUNT YOU WANT TO RECORD (OPTIONAL)')}
        placeholder={tr('Leave empty to use the rate')}
        keyboardType="decimal-pad"
        value={draft.amount}
        onChangeText={(amount) => set({ amount })}
        error={
          amountPaise === undefined
            ? tr('Type the amount in rupees, like 526 or 526.50.')
            : undefined
        }
      />
      {tds.showsQuote && <Quote tds={tds} netLabel={netLabel} />}
      {!online && (
        <Small tone="warning">
          {tr('TDS is worked out on the server, so it needs a connection.')}
        </Small>
      )}
    </>
  )
}

function Quote({ tds: { quote }, netLabel }: { tds: Tds; netLabel: string }) {
  // An ellipsis holds the place until the quote arrives, so the rows don't jump.
  const shown = (paise: number | undefined) => (paise === undefined ? '…' : formatPaise(paise))
  return (
    <View>
      <Row label={tr('TDS worked on')} value={shown(quote?.basePaise)} />
      <Row label={tr('TDS')} value={shown(quote?.tdsPaise)} />
      <Row strong label={netLabel} value={shown(quote?.netPaise)} />
      {quote?.warnings?.map((warning) => {
        // A warning without a text of its own is passed over.
        const text = tdsWarningText(warning)
        return text ? (
          <Small key={warning.code} tone="warning">
            {text}
          </Small>
        ) : null
      })}
    </View>
  )
}

/** Whoever may go against a rule says why; nobody else can. */
function Override({ tds: { draft, set, role } }: { tds: Tds }) {
  // Without the right to override there is no field at all, so the way on is another section or
  // base.
  if (!mayOverrideRule(role)) {
    return (
      <Alarm>
        {tr('Only the owner or an admin can go against this rule. Pick the usual section or base.')}
      </Alarm>
    )
  }
  // The reason lands in the draft, and useTds holds the value at waiting until it is good enough.
  return (
    <Field
      label={tr('WHY ARE YOU DOING THIS? (KEPT IN THE AUDIT LOG, YOUR CA IS TOLD)')}
      placeholder={trf('At least {0} letters', MIN_OVERRIDE_REASON)}
      maxLength={MAX_OVERRIDE_REASON}
      value={draft.reason}
      onChangeText={(reason) => set({ reason })}
    />
  )
}

const styles = StyleSheet.create({
  block: { marginTop: 14 },
  fields: { gap: 4, paddingHorizontal: 14, paddingBottom: 6 },
  small: { fontFamily: fonts.medium, fontSize: 11.5, lineHeight: 17, marginBottom: 10 },
  link: { fontFamily: fonts.semibold, fontSize: 12.5, marginBottom: 10 },
})
