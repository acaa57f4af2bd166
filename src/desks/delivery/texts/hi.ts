/**
 * Hindi wording under the same English key as the Gujarati; if the sentence changes, both keys
 * must follow.
 */
export const hi: Readonly<Record<string, string>> = {
  'A GST return for this month is already filed. A bill dated in it is not in that return — it has to be reported late. Pick a later date, or check with your CA.':
    'इस महीने का GST रिटर्न भरा जा चुका है। इस महीने की तारीख का बिल उस रिटर्न में नहीं है — उसे देर से बताना होगा। बाद की तारीख चुनें, या अपने CA से पूछें।',
}
