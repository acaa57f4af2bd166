/*
 * Static guide entries for the team, accountant access, compliance and security screens, held in
 * one plain object with no logic. Within an entry the id and the route name are the same word, and
 * related refers to other screens by id. The words string mixes English search terms with Hindi
 * and Gujarati ones, split by spaces.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

/**
 * Renaming an id here means changing the related lists that name it too: 'caAccess', for one,
 * stands in those of both 'team' and 'caSuggestions'.
 */
export const teamGuide: AreaGuide = {
  screens: [
    {
      id: 'team',
      route: { name: 'team' },
      title: trk('Team & roles'),
      about: trk('Staff and what each may do'),
      words:
        'staff^5 team^5 role^5 permission^5 cashier^4 salesman^4 invite^4 new^3 user^4 access^4 login रोल^5 टीम^5 રોલ^5 ટીમ^5',
      related: ['securityCentre', 'caAccess'],
    },
    {
      id: 'caAccess',
      route: { name: 'caAccess' },
      title: trk('CA access'),
      about: trk('Lets your accountant see the books.'),
      words: 'ca^5 accountant^5 chartered auditor munim अकाउंटेंट^5 सीए^5 मुनीम એકાઉન્ટન્ટ^5 સીએ^5 મુનીમ',
      related: ['accounting', 'caSuggestions'],
    },
    {
      id: 'caSuggestions',
      route: { name: 'caSuggestions' },
      title: trk('CA suggestions'),
      about: trk('What your accountant asks you to correct.'),
      words: 'ca^3 suggestion^5 advice सुझाव^5 સૂચનો^5',
      related: ['caAccess'],
    },
    {
      id: 'complianceCentre',
      route: { name: 'complianceCentre' },
      title: trk('Compliance centre'),
      about: trk('Privacy requests under DPDP'),
      words: 'compliance^4 dpdp^5 request^4 privacy^2 कंप्लायंस કમ્પ્લાયન્સ',
      related: ['privacy', 'securityCentre'],
    },
    {
      id: 'securityCentre',
      route: { name: 'securityCentre' },
      title: trk('Security centre'),
      about: trk('Who can do what, and a record of what they did'),
      words: 'security^3 centre^3 audit^5 record log रिकॉर्ड રેકોર્ડ',
      related: ['team', 'security'],
    },
  ],
  topics: [],
}
