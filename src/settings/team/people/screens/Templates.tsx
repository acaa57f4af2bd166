/*
 * Lists the shop's role templates, lets one be approved, and opens the form for a new one. The
 * loaded list is the single source for what is shown: both an approval and a finished form lead to
 * a reload instead of changing a row in place. Approvals run one at a time, and the id of the
 * running one travels down to the rows so that the right button shows it.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { whyNotDone } from '#/money/parts/whyNotDone'
import { EmptyState } from '#/ui/compact/EmptyState'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { Row } from '#/ui/page/Row'
import { useBooking } from '#/ui/page/useBooking'
import { type LoadState, useLoad } from '#/ui/page/useLoad'
import { approveRoleTemplate, type RoleTemplate, roleTemplates } from '#/settings/team/client'
import { roleWord } from '../memberWords'
import { NewTemplate } from './NewTemplate'
import { whyNotLoaded } from '#/settings/team/whyNotLoaded'

interface TemplatesProps {
  online: boolean
  onTyped: (isTyped: boolean) => void
}

/** Roles with a few extra permissions, as the shop made them. */
export function Templates({ online, onTyped }: TemplatesProps) {
  const templates = useLoad(roleTemplates)
  const [isNew, setNew] = useState(false)
  // What is running is named by the step given to book, here the template's id, so the rows can
  // compare it with their own.
  const { running: approving, book } = useBooking({
    form: 'approve templates',
    why: (error) => whyNotDone(error, tr('templates')),
    failed: tr('Could not approve'),
  })

  async function approve(id: string): Promise<void> {
    // Only a successful approval reloads. Without the reload the row would go on saying that it
    // waits for the owner and keep its button.
    if (await book((keyed) => approveRoleTemplate(id, keyed), { step: id }))
      await templates.reload()
  }

  // The form is always rendered and only made visible or not. Rendering it just when needed would
  // throw away what was typed each time it is closed.
  return (
    <>
      <Note>
        {tr(
          'A template is a role plus a few extra permissions. It only counts once the owner approves it, then you give it to a person from the People tab.',
        )}
      </Note>
      <Btn label={tr('+ New template')} disabled={!online} onPress={() => setNew(true)} />
      <View style={styles.list}>
        <TemplateList
          load={templates}
          online={online}
          approving={approving}
          onApprove={(id) => void approve(id)}
        />
      </View>
      <NewTemplate
        visible={isNew}
        onTyped={onTyped}
        onClose={() => setNew(false)}
        onDone={() => {
          setNew(false)
          void templates.reload()
        }}
      />
    </>
  )
}

interface TemplateListProps {
  load: LoadState<RoleTemplate[]>
  online: boolean
  /**
   * The id of the template being approved, or null when none is.
   */
  approving: string | null
  onApprove: (id: string) => void
}

function TemplateList({ load: { data, error, reload }, ...list }: TemplateListProps) {
  // An error is checked before the data here, so a failed reload hides a list that had been
  // loaded, unlike in the list of members.
  if (error) {
    return <ErrorState body={whyNotLoaded(error, tr('templates'))} onRetry={() => void reload()} />
  }
  if (!data) return <LoadingRows />
  if (data.length === 0) {
    return (
      <EmptyState
        title={tr('No templates')}
        body={tr('Make one when a job does not quite fit any of the six roles.')}
      />
    )
  }
  return (
    <Card>
      {data.map((template, at) => (
        <Template key={template.id} template={template} first={at === 0} {...list} />
      ))}
    </Card>
  )
}

/**
 * Everything a row needs besides its template comes from the list's props, which is why the list
 * can spread the rest of them into each row.
 */
interface TemplateProps extends Omit<TemplateListProps, 'load'> {
  template: RoleTemplate
  first: boolean
}

function Template({ template, first, online, approving, onApprove }: TemplateProps) {
  const { id, name, baseRole, permissions, description } = template
  // Any status other than 'approved' is shown as waiting and gets the button.
  const isApproved = template.status === 'approved'
  // While one approval runs, the buttons of all waiting rows are disabled, but only the row with
  // the matching id is shown as busy. With 'a' running, 'a' is busy and 'b' is just locked.
  return (
    <Row first={first}>
      <View style={styles.words}>
        <Body strong>
          {`${name} · ${isApproved ? tr('approved') : tr('waiting for the owner')}`}
        </Body>
        <Body dim>{`${roleWord(baseRole)} + ${permissions.join(', ')}`}</Body>
        {description ? <Body dim>{description}</Body> : null}
      </View>
      {!isApproved && (
        <Btn
          small
          label={tr('Approve')}
          disabled={!online || approving !== null}
          busy={approving === id}
          onPress={() => onApprove(id)}
        />
      )}
    </Row>
  )
}

const styles = StyleSheet.create({ words: { flex: 1 }, list: { marginTop: 14 } })
