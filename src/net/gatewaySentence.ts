/** What to say when something between the phone and the server answered in its place. */
export function gatewaySentence(status: number): string {
  if (status === 429) return 'Too many tries just now. Wait a moment and try again.'
  if (status === 408 || status === 504) {
    return 'That took too long to answer. Check your signal and try again.'
  }
  if (status >= 500) {
    return 'Our server is having trouble right now. Your data is safe — please try again in a minute.'
  }
  return `Something went wrong on the way to our server (error ${status}). Please try again.`
}
