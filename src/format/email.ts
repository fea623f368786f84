const name = String.raw`[^<>()[\]\\.,;:\s@"]+`;
const whole = new RegExp(String.raw`^(${name}(\.${name})*|".+")@(\[(\d{1,3}\.){3}\d{1,3}\]|([a-zA-Z\d-]+\.)+[a-zA-Z]{2,})$`);

/** Whether a text can be an e-mail address, without blanks around it. */
export const isEmail = (text: string) => whole.test(text);
