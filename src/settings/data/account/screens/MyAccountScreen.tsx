/*
 * Gathers what belongs to the login and not to one shop: the person's shops, privacy, deletion,
 * and adding or joining a business. It does none of this work itself. Each entry hands over to the
 * shell, by opening a named screen or by starting to join a team, and `MyShops` at the top loads
 * and switches shops on its own. `Part` gives the entries below the privacy card their common
 * shape.
 */
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { Shell } from '#/shell/areaRoutes'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import { useMayDeleteBusiness } from '../useMayDeleteBusiness'
import { MyShops } from './MyShops'

/** What concerns the person rather than the shop. */
export function MyAccountScreen({ shell }: { shell: Shell }) {
  // The entry for deleting the business needs a definite `true`, so it stays hidden while the
  // answer is unknown and does not appear only to be withdrawn. The deletion screen leans the
  // other way and refuses only on a definite `false`; between them, someone whose right is not yet
  // known sees no entry here but is not turned away there.
  const mayDelete = useMayDeleteBusiness()
  return (
    <Page title={tr('My Account')} sub={tr('Your privacy and your account.')} onBack={shell.back}>
      <MyShops />
      <Section>{tr('Privacy')}</Section>
      <Card>
        <Row first onPress={() => shell.open({ name: 'privacy' })}>
          <View style={{ flex: 1 }}>
            <Body strong>{tr('Privacy')}</Body>
            <Body dim>
              {tr('Your choices, the full privacy policy, and what each choice switches off')}
            </Body>
          </View>
          <Body>›</Body>
        </Row>
      </Card>
      <Part
        title={tr('Delete my account')}
        note={tr(
          'Erases you, not your business. The bills and records you made stay. Needs the internet.',
        )}
        label={tr('Delete my account…')}
        danger
        onPress={() => shell.open({ name: 'deleteAccount' })}
      />
      {mayDelete === true && (
        <Part
          title={tr('Delete my business')}
          note={tr(
            'Only the owner, or an admin the owner allowed. The business is gone for everyone at once. Your books are kept in a private, encrypted archive until the law allows them to be erased, and you can ask support to bring them back.',
          )}
          label={tr('Delete my business…')}
          danger
          onPress={() => shell.open({ name: 'deleteBusiness' })}
        />
      )}
      <Part
        title={tr('Add another business')}
        note={tr(
          'Run a second shop under this login. You answer the same questions and agree to the same terms as when you signed up, and the app switches to the new business. Its numbering, items and customers start fresh.',
        )}
        label={tr('Add another business…')}
        onPress={() => shell.open({ name: 'addBusiness' })}
      />
      <Part
        title={tr('Join another business')}
        note={tr(
          'Paste the invitation link a shop owner sent you. You join with the role they chose, and the app switches to that business.',
        )}
        label={tr('Join another business')}
        onPress={shell.joinTeam}
      />
    </Page>
  )
}

/**
 * `title` heads the section and `label` is the text on the button. They are separate because a
 * label may end in an ellipsis where a further screen follows.
 */
interface PartProps {
  title: string
  note: string
  label: string
  /**
   * Passed on to the button for the two deletions; left out, the button has its ordinary look.
   */
  danger?: boolean
  onPress: () => void
}

/**
 * Heading, explanation and button, in that order, so that the consequences are read before the
 * button is reached. The negative top margin draws the button up towards its note, and the equal
 * bottom margin keeps it apart from the next section.
 */
const Part = ({ title, note, label, danger, onPress }: PartProps) => (
  <>
    <Section>{title}</Section>
    <Note whole>{note}</Note>
    <View style={{ marginTop: -14, marginBottom: 14 }}>
      <Btn ghost danger={danger} label={label} onPress={onPress} />
    </View>
  </>
)
