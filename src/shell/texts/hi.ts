export const hi: Readonly<Record<string, string>> = {
  Home: 'होम',
  'This screen is not there yet.': 'यह स्क्रीन अभी तैयार नहीं है।',
  'It comes with a later version.': 'यह आगे के वर्शन में आएगी।',
  Confirm: 'पक्का करें',
  'Confirm with your PIN': 'अपने PIN से पक्का करें',
  'Why are you changing this?': 'यह क्यों बदल रहे हैं?',
  'Enter your 4 to 6 digit PIN.': 'अपना 4 से 6 अंकों का PIN डालें।',
  'For example: wrong rate typed': 'जैसे: ग़लत दाम टाइप हुआ',
  Reason: 'वजह',
  "The reason is saved in the bill's history, and printed on a cancelled copy.":
    'वजह बिल के इतिहास में रहती है, और रद्द की गई कॉपी पर छपती है।',
  'This bill is finished. Your shop asks for your PIN and a reason before it is changed. Both are saved in its history.':
    'यह बिल पक्का हो चुका है। इसे बदलने से पहले आपकी दुकान आपका PIN और वजह माँगती है। दोनों इसके इतिहास में रहते हैं।',
  'This bill is finished. Your shop asks for your PIN before it is changed.':
    'यह बिल पक्का हो चुका है। इसे बदलने से पहले आपकी दुकान आपका PIN माँगती है।',
  'Write a reason first.': 'पहले वजह लिखें।',
  'Your app-lock PIN': 'आपका ऐप लॉक PIN',
}
