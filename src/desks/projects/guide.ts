/*
 * Describes the projects screen to the assistant as plain data: its route, the words that lead to
 * it, related screens, and the controls on it with a sentence about each. Nothing runs here beyond
 * building one object when the module loads, which is why texts go through trk and not tr. The
 * anchors follow the order of the work, from making a project through its bill of quantities and
 * RA bill to the advance and the retention.
 */
import { anchor, button, field, section } from '#/trade/rules/guide/guideScreen'
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

/**
 * An anchor's id ties its text to a control on the screen: 'projects.advance' is the id that
 * AdvanceSection gives its GuideAnchor, so renaming one without the other breaks the pair. Saving
 * an RA bill and making its bill are two entries because they are two steps: the first keeps a
 * measurement, the second drafts a bill from it. The words mix English, Hindi and Gujarati, so a
 * new term belongs in each script.
 */
export const projectsGuide: AreaGuide = {
  screens: [
    {
      id: 'projects',
      route: { name: 'projects' },
      title: trk('Projects'),
      about: trk('Your sites: what was agreed, what was measured, and what was billed of it.'),
      words:
        'project^5 site^5 contract^5 boq^5 ra^5 retention^5 measurement mobilisation builder thekedar ठेका^5 साइट^5 प्रोजेक्ट^5 रिटेंशन माप नाप કરાર^5 સાઇટ^5 પ્રોજેક્ટ^5 રિટેન્શન માપ',
      related: ['customers', 'invoices', 'serviceItems', 'recordPayment'],
      anchors: [
        anchor('projects.list', trk('Your sites, each with what it is worth and how it stands.')),
        button('projects.new', trk('+ New project'), trk('Makes a project for a client site.')),
        field(
          'projects.value',
          trk('Contract value (₹)'),
          trk('The value of the whole contract, as agreed.'),
        ),
        button('projects.save', trk('Save project'), trk('Keeps the project. Nothing is billed.')),
        button(
          'projects.boqOpen',
          trk('Bill of quantities'),
          trk('Opens the work of the contract, line by line.'),
          'boq rates quantities',
        ),
        section(
          'projects.boq',
          trk('Bill of quantities'),
          trk('The work of the contract: what, the unit, the quantity and the rate.'),
        ),
        button(
          'projects.saveBoq',
          trk('Save bill of quantities'),
          trk('Keeps the lines of work as you typed them.'),
        ),
        button(
          'projects.newRa',
          trk('+ New RA bill'),
          trk('Measures the work done to date, for the next bill.'),
          'ra running bill measure',
        ),
        section(
          'projects.measure',
          trk('Quantity to date'),
          trk('How much of each line of work stands by now.'),
          'measure quantity',
        ),
        button(
          'projects.saveRa',
          trk('Save RA bill'),
          trk('Keeps the measurement. The bill is made from it afterwards.'),
        ),
        button(
          'projects.makeBill',
          trk('Make the bill'),
          trk('Makes a draft bill of what was measured. You check it and issue it.'),
          'bill invoice',
        ),
        button(
          'projects.applyAdvance',
          trk('Put the advance against the bill'),
          trk('Pays the issued bill with the advance that the RA bill recovers.'),
        ),
        button(
          'projects.advance',
          trk('Take advance'),
          trk('Records what the client pays before the work is billed.'),
          'mobilisation advance',
        ),
        section(
          'projects.figures',
          trk('Where the project stands'),
          trk('What was billed, received and held back on this site.'),
        ),
        field(
          'projects.retention',
          trk('Retention for a new project (%)'),
          trk('What clients hold back from each RA bill of a new project.'),
        ),
      ],
    },
  ],
  topics: [],
}
