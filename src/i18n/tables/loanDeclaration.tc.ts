export const loanDeclaration = {
  i_agree: '我同意',
  i_disagree: '我不同意',
}
