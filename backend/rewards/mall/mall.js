/** A small points mall that uses every message the app supports for the mall page. */
const texts = JSON.parse(document.body.dataset.texts);
/**
 * The name passed here is that of the handler set on `window` below. The function returned sends
 * messages the other way, to the app.
 */
const sendToApp = window.joinApp(['h5HandleWebViewMsg']);

/**
 * Undefined until the app hands over a token. `request` reads the account from it, so nothing can
 * be fetched before then.
 */
let session;
/** The retailer's points, orders and addresses, and the prices. */
let shop;
/** The stack of open pages. It is kept out of the browser's history, which the app uses. */
const opened = [location.pathname.replace(/^\/mall/, '')];

window.h5HandleWebViewMsg = ({ type, token, account }) => {
  // Messages of other types are ignored. A later token answer replaces the session and loads the
  // shop again.
  if (type !== 'getTokenCallBack') return;
  session = { token, account };
  void load();
};

async function load() {
  const error = await request('overview');
  // `request` returns undefined on success, which makes `render` show the current page. On
  // failure, the message and a retry button take the place of its content.
  render(error && [tag('p', { role: 'alert' }, error), button(texts.tryAgain, load)]);
}

/** Sends a request and replaces `shop` with the response. Returns an error message on failure. */
async function request(path, body) {
  try {
    const response = await fetch(`/api/account/${session.account}/mall/${path}`, {
      method: body ? 'POST' : 'GET',
      headers: { Authorization: session.token },
      body: body && JSON.stringify(body),
    });
    const { status, success, data, message } = await response.json();
    // This status comes from the JSON body, not from the HTTP response.
    if (status === 401) sendToApp({ loginInvalid: true });
    // The mall's routes answer with the whole overview, so a reply without prices must not replace
    // `shop`. If `data` is null on success, reading it throws and the catch returns the general
    // message.
    if (!success || !data.prices) return message || texts.failed;
    shop = data;
  } catch {
    return texts.failed;
  }
}

const pages = {
  '/tier/1': [texts.tier, () => [list(texts.benefits.map((benefit) => [benefit]))]],
  '/record/list/points': [texts.record, record],
  '/delivery_address/list': [texts.addresses, addresses],
};

function render(instead) {
  // `/mall/tier/1` opens as `/tier/1` and finds its page here, while a path that isn't listed
  // falls back to the mall's start page.
  const [title, content] = pages[opened.at(-1)] ?? [texts.mall, start];
  // Rebuilds the whole body, so a closed order dialog is removed with it. Until `shop` has
  // arrived, the main part stays empty.
  document.body.replaceChildren(
    tag('header', {}, button('‹', back, { ariaLabel: texts.back }), tag('h1', {}, title)),
    tag('main', {}, ...(instead ?? (shop ? content() : []))),
  );
}

function back() {
  // The first page is not popped but hands over to the app, so the stack keeps at least one path
  // for `render` to read.
  if (opened.length === 1) return sendToApp({ goBack: true });
  opened.pop();
  render();
}

function start() {
  const article = new URL('/articles/wet-track', location.href).href;
  // `push` returns the new length, which is at least 2 here, so `render` does run after it.
  const links = Object.entries(pages).map(([path, [title]]) =>
    button(title, () => opened.push(path) && render()),
  );
  return [
    tag('p', { className: 'balance' }, texts.balance, tag('b', {}, points(shop.points))),
    tag(
      'nav',
      {},
      ...links,
      button(texts.messages, () => sendToApp({ toPage: 'MailList' })),
    ),
    ...Object.keys(shop.prices).map(offer),
    button(texts.banner, () => sendToApp({ openBannerUrl: true, linkage: article }), {
      className: 'banner',
    }),
  ];
}

const offer = (item) =>
  tag(
    'article',
    {},
    tag('img', { src: `/rewards/${item}.jpg`, alt: '' }),
    tag('p', {}, texts[item], tag('b', {}, points(shop.prices[item]))),
    button(texts.order, () => confirmOrder(item), {
      ariaLabel: `${texts.order} ${texts[item]}`,
      className: 'main',
    }),
  );

function confirmOrder(item) {
  // The id is made once per dialog, not per click. Sending again after a lost reply therefore
  // repeats the same order, which the server counts once.
  const order = { id: `${Date.now()}-${Math.random()}`, item };
  const note = tag('p', { role: 'status' }, texts.confirm);
  const send = async () => {
    const error = await request('order', order);
    note.textContent = error ?? texts.ordered;
    // After a success only the way back is left, while after a failure the order button stays for
    // another try. Closing fires `onclose`, which renders the new balance.
    if (!error) choice.replaceChildren(button(texts.back, () => dialog.close()));
  };
  const choice = tag(
    'nav',
    {},
    button(texts.cancel, () => dialog.close()),
    button(texts.order, send, { className: 'main' }),
  );
  const dialog = tag(
    'dialog',
    { onclose: () => render() },
    tag('h2', {}, texts[item]),
    note,
    choice,
  );
  document.body.append(dialog);
  dialog.showModal();
}

function record() {
  // Works back from the balance to the points before the listed orders. With 3,800 left after one
  // mug at 1,200, the last row shows +5,000, so the rows add up to the balance.
  const spent = shop.orders.reduce((sum, { item }) => sum + shop.prices[item], 0);
  return [
    list([
      ...shop.orders.map(({ item }) => [texts[item], `−${points(shop.prices[item])}`]),
      [texts.carried, `+${points(shop.points + spent)}`],
    ]),
  ];
}

function addresses() {
  // The pattern asks for at least one character that isn't white space, because `required` alone
  // accepts blanks.
  const field = tag('input', { ariaLabel: texts.add, required: true, pattern: '.*\\S.*' });
  const note = tag('p', { role: 'alert' });
  const onsubmit = async (event) => {
    // Without this, the browser would submit the form itself and load a new page, which loses the
    // session and `shop`.
    event.preventDefault();
    const error = await request('address', { address: field.value.trim() });
    if (error) note.textContent = error;
    else render();
  };
  return [
    list(shop.addresses.map((address) => [address])),
    tag('form', { onsubmit }, field, tag('button', { className: 'main' }, texts.add), note),
  ];
}

const points = (amount) => amount.toLocaleString('en');

const list = (rows) =>
  tag('ul', {}, ...rows.map(([name, value = '']) => tag('li', {}, name, tag('b', {}, value))));

const button = (title, onclick, more) => tag('button', { onclick, ...more }, title);

/**
 * Sets DOM properties, not attributes, hence names such as `className` and `onclick`. Strings
 * among the children are appended as text and not parsed as HTML.
 */
function tag(name, properties, ...children) {
  const element = Object.assign(document.createElement(name), properties);
  element.append(...children);
  return element;
}

// Shows the header at once. The token request that follows leads through the handler above to
// `load`, so the handler must be in place by then.
render();
sendToApp({ getToken: true });
