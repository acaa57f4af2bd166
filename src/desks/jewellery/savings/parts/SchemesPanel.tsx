/*
 * Lists the savings schemes in a register and, for those who may write, adds a form that enrols a
 * member. The register reads the schemes and draws a SchemeCard for each; NewScheme fills, checks
 * and sends a new one, then toggles its card through the OpenForms context. Two separate rights
 * are at work: useMayKeep decides who can write at all, and useRunsIt who can agree to a scheme
 * longer than SCHEME_MOST_MONTHS.
 */
import { useContext } from 'react'
import { rs } from '#/billing/moneySymbol'
import { overrideReasonOk, redLine } from '#/billing/ruleRefusal'
import { Boxes } from '#/desks/kit/Boxes'
import { OpenForms } from '#/desks/kit/Entry'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Register } from '#/desks/kit/Register'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useMayKeep } from '#/desks/jewellery/useMayKeep'
import { useRunsIt } from '#/settings/team/useMaySave'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Note } from '#/ui/doc/Note'
import { Body } from '#/ui/page/Body'
import { goldSchemes, startScheme } from '../client'
import { NEW_SCHEME } from '../rules/boxes'
import { SCHEME_MOST_MONTHS, SCHEMES_NOTICE } from '../rules/schemeNotice'
import { SchemeCard } from './SchemeCard'

/** What members save towards an ornament. */
export function SchemesPanel() {
  // Asked once for the whole panel and handed to each card, so the enrol form and the controls on
  // the cards appear or stay away together.
  const mayWrite = useMayKeep()
  return (
    <Register
      read={() => goldSchemes()}
      offline={tr('This needs the internet.')}
      top={
        <>
          <Body>
            {tr(
              'A member pays a fixed instalment every month and the shop adds a bonus at the end. Instalments are a deposit: no GST on them. GST comes on the jewellery bill the credit pays for.',
            )}
          </Body>
          <Note whole>{tr(SCHEMES_NOTICE)}</Note>
        </>
      }
      {...(mayWrite && { add: { label: tr('Enrol a member'), form: <NewScheme /> } })}
      empty={{
        title: tr('No savings schemes yet'),
        body: tr('Enrol a member and take the monthly instalments here.'),
      }}
      renderEntry={(scheme) => <SchemeCard key={scheme.id} scheme={scheme} mayWrite={mayWrite} />}
    />
  )
}

function NewScheme() {
  // Taken from context because the card to be toggled belongs to the register around this form,
  // not to the form itself.
  const { toggle } = useContext(OpenForms)
  const mayAgree = useRunsIt()
  const most = SCHEME_MOST_MONTHS
  const tooLong = trf('Only the owner or an admin can start a scheme longer than {0} months.', most)
  const form = useDeskForm({
    sends: 'POST /jewellery/schemes',
    record: 'new',
    fields: NEW_SCHEME,
    start: { months: most },
    doing: tr('enrol members'),
    // The length rule, which the fields can't hold because it depends on who is asking; null lets
    // the form go on. With the limit at 11, 11 months passes at once, whatever the note says. 12
    // months gives tooLong to someone who may not agree, and to someone who may it passes only
    // when the note satisfies overrideReasonOk.
    check: ({ months, longTermNote }) => {
      if ((months ?? 0) <= most) return null
      if (!mayAgree) return tooLong
      return overrideReasonOk(longTermNote)
        ? null
        : tr('Say who agreed and why, in 10 letters or more.')
    },
    // The form holds the whole picked customer, but the call wants only an id, so member is taken
    // out and its serverId goes as contactId. The other fields pass through unchanged.
    send: ({ member, ...scheme }, keyed) =>
      startScheme({ ...scheme, contactId: member.serverId }, keyed),
    tell: ({ number, memberName }) => `${number}, ${memberName}`,
    // The first instalment is taken on its card next.
    onSaved: ({ id }) => toggle(id),
  })
  const member = form.of('member')
  const [monthly, bonus] = [form.of('monthlyRs'), form.of('bonusRs')]
  // The same comparison as in check, so the note's box is on screen whenever check asks for a
  // note. Someone who may not agree never sees the box and learns the limit from check.
  const isLong = (form.values.months ?? 0) > most
  return (
    <>
      <CustomerField value={member.value} onChange={member.onChange} />
      <TextBox {...monthly} placeholder={`${monthly.label} ${rs()}`} />
      <Boxes of={form} names={['months']} />
      <TextBox {...bonus} placeholder={`${bonus.label} ${rs()} ${tr('at the end')}`} />
      <Boxes of={form} names={['terms']} />
      {isLong && mayAgree && (
        <>
          <Words tone="danger">
            {trf(
              'More than {0} months: keep the scheme short unless your CA agrees. Say who agreed and why.',
              most,
            )}
          </Words>
          <Words tone="danger">{redLine('GOLD_SCHEME_LONG', tr, trf)}</Words>
          <Boxes of={form} names={['longTermNote']} />
        </>
      )}
      <FormFoot form={form} label={tr('Start the scheme')} />
    </>
  )
}
