import { parseIntentLink } from './intentLinks'

test.each([
  ['intent://pay/1?a=b#Intent;scheme=whatsapp;package=com.whatsapp;end', 'whatsapp://pay/1?a=b', 'com.whatsapp'],
  ['intent://x#Intent;package=a.b;scheme=market;S.browser_fallback_url=https%3A%2F%2Fa;end', 'market://x', 'a.b'],
  ['intent://x#Intent;scheme=market;component=a.b/.Hidden;end', 'market://x', null],
])('parses %s', (intent, address, packageName) => expect(parseIntentLink(intent)).toEqual({ address, packageName }))

test.each([
  'intent://x#Intent;component=hk.orvane.tallyra/.Hidden;end',
  'intent:///data/secret#Intent;scheme=file;end',
  'intent://x#Intent;scheme=javascript;end',
  'https://tallyra.example',
])('ignores %s', intent => expect(parseIntentLink(intent)).toBeUndefined())
