import { documents } from '#/platform/files'

const NOTICE = 'team-access-notice.json'

/** Whether the notice about access was put away on this phone. Where that cannot be told, it was. */
export const noticeSeen = (): Promise<boolean> => documents.exists(NOTICE).catch(() => true)

export async function markNoticeSeen(): Promise<void> {
  try {
    if (!(await documents.exists(NOTICE))) await documents.write(NOTICE, '1')
  } catch {
    // It comes back the next time.
  }
}
