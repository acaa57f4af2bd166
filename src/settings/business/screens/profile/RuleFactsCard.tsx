/*
 * Shows the rules that bear on the shop's registration and lets a manager record the facts behind
 * them: what it makes, and when its annual returns were filed. Both kinds of change go through the
 * same send. When useRuledChange gives back asked, its contents become the props of OverrideForm,
 * where the reason is typed. The chips and the filed days are read from facts, so they change only
 * when new facts arrive.
 */
import { useState } from 'react'
import { annualReturnYears } from '#/billing/lawDays'
import { lapseLine, MAKER_CHOICES } from '#/billing/registrationWords'
import { redLine } from '#/billing/ruleRefusal'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { indiaDayOf, shortDate } from '#/ui/dates'
import { itc01LastDay, itc01Note } from '#/settings/business/rules/itcScheme'
import type { RuleFacts } from '#/settings/business/rules/ruleFacts'
import { AnnualReturn } from './AnnualReturn'
import type { CardProps } from './CardProps'
import { DangerText } from '#/settings/business/parts/DangerText'
import { OverrideForm } from '#/settings/business/parts/OverrideForm'
import { useRuledChange } from '../change/useRuledChange'

/**
 * The overrides that this card tells of in red, in this order. Others are passed over here;
 * FSSAI_MISSING, for one, has its line in FssaiRuleCard.
 */
const SET_ASIDE = ['COMPOSITION_EXCLUDED_MAKER', 'COMPOSITION_LAPSED'] as const

interface RuleFactsCardProps extends CardProps {
  facts: RuleFacts | null
}

/** The facts on which the law's rules for a registration hang, and the rules that the owner set aside. */
export function RuleFactsCard(card: RuleFactsCardProps) {
  const { profile, facts, canManage, online, onSaved } = card
  // Taken once when the card mounts, so the lapse, the stock note and the annual return all go by
  // the same day.
  const [today] = useState(() => indiaDayOf(Date.now()))
  const { busy, send, asked } = useRuledChange(profile.id, onSaved)
  // The loaded facts come before the profile, and a shop with a type in neither is treated as
  // regular.
  const registration = facts?.registrationType ?? profile.registrationType ?? 'regular'
  if (!facts || registration === 'unregistered') return null

  // One lock for the chips and the annual return, since both send as soon as they are used.
  const isOff = !canManage || !online || busy
  const isComposition = registration === 'composition'
  const lapse = lapseLine(facts.compositionLapsedOn, today, trf, shortDate)
  // Keeps the day alone if a time follows it: 2026-11-01T00:00:00Z becomes 2026-11-01. A missing
  // date becomes ''.
  const start = (profile.gstRegisteredOn ?? '').slice(0, 10)
  // An empty text stands for no last day. Since today <= '' is false for a real day, the note
  // below then stays hidden without a test of its own.
  const stockDay = registration === 'regular' && start ? itc01LastDay(start) : ''
  // A composition shop is normally not shown the annual return, but days already recorded keep it
  // in view so that they can still be changed or cleared.
  const hasFiled = Object.keys(facts.annualReturnFiled).length > 0
  return (
    <>
      <Section>{tr('Rules about your registration')}</Section>
      <Card>
        <Body dim style={{ marginBottom: 10 }}>
          {tr(
            'Government rules are the default. You can step outside one on purpose, with a reason; it is recorded and your CA is told.',
          )}
        </Body>
        {lapse ? <Note tone="warning">{lapse}</Note> : null}
        {today <= stockDay && <Note>{itc01Note(shortDate(stockDay), trf)}</Note>}
        {(isComposition || facts.restrictedMaker !== null) && (
          <>
            <Body strong>{tr('Do you make any of these?')}</Body>
            <Body dim>
              {tr(
                'A maker of ice cream, pan masala or tobacco cannot use the composition scheme (CGST Act s.10(2)(e)). A trader who only sells them can.',
              )}
            </Body>
            <Chips>
              {MAKER_CHOICES.map(({ code, label }) => (
                <Chip
                  key={label}
                  label={tr(label)}
                  active={code === facts.restrictedMaker}
                  disabled={isOff}
                  onPress={() => {
                    // A tap on the choice already in force sends nothing.
                    if (code !== facts.restrictedMaker) send({ restrictedMaker: code })
                  }}
                />
              ))}
            </Chips>
          </>
        )}
        {SET_ASIDE.filter((code) => facts.ruleOverrides.includes(code)).map((code) => (
          <DangerText key={code}>{redLine(code, tr, trf)}</DangerText>
        ))}
        {asked && <OverrideForm {...asked} busy={busy} />}
        {(!isComposition || hasFiled) && (
          <AnnualReturn
            years={annualReturnYears(today)}
            today={today}
            filed={facts.annualReturnFiled}
            isOff={isOff}
            onSave={(annualReturnFiled) => send({ annualReturnFiled })}
          />
        )}
        {!online && <Note>{tr('These need a connection.')}</Note>}
      </Card>
    </>
  )
}
