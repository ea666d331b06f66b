/** Offered after the "@" of an e-mail address, in this order: the most used first. */
export const COMMON_EMAIL_DOMAINS: readonly string[] = [
  'gmail.com', 'yahoo.com.hk', 'hotmail.com', 'outlook.com', 'icloud.com', 'yahoo.com', 'netvigator.com', 'qq.com',
  '163.com', 'live.com', 'msn.com', 'ymail.com', 'me.com', 'mac.com', '126.com', 'sina.com', 'foxmail.com',
  'googlemail.com', 'hkbn.net', 'biznetvigator.com',
  '139.com', '188.com', '189.cn', 'aim.com', 'aliyun.com', 'aol.com', 'att.net', 'bell.net', 'bellsouth.net',
  'charter.net', 'comcast.net', 'connect.hku.hk', 'connect.polyu.hk', 'connect.ust.hk', 'cox.net', 'ctimail.com',
  'earthlink.net', 'fastmail.com', 'gmx.com', 'hgcbroadband.com', 'hkstar.com', 'i-cable.com', 'juno.com',
  'life.hkbu.edu.hk', 'link.cuhk.edu.hk', 'macau.ctm.net', 'mail.com', 'my.cityu.edu.hk', 'optonline.net',
  'proton.me', 'protonmail.com', 'rocketmail.com', 'rogers.com', 'sbcglobal.net', 'shaw.ca', 'sina.cn', 'sohu.com',
  'sympatico.ca', 'telus.net', 'tom.com', 'verizon.net', 'yeah.net', 'zoho.com',
  'yahoo.com.tw', 'yahoo.com.sg', 'yahoo.co.uk',
]
