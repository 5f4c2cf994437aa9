/** A small points mall, which uses every message that the app understands of one. */
const words = JSON.parse(document.body.dataset.words);
const tell = window.joinApp(['h5HandleWebViewMsg']);

let session;
/** The retailer's points, orders and addresses, and the prices. */
let shop;
/** The pages that are open. They stay out of the browser's history, which is the app's. */
const opened = [location.pathname.replace(/^\/mall/, '')];

window.h5HandleWebViewMsg = ({ type, token, account }) => {
  if (type !== 'getTokenCallBack') return;
  session = { token, account };
  void load();
};

async function load() {
  const error = await ask('overview');
  draw(error && [tag('p', { role: 'alert' }, error), button(words.tryAgain, load)]);
}

/** Every reply is the whole shop anew. Gives the words of a failure, if there was one. */
async function ask(path, body) {
  try {
    const response = await fetch(`/api/account/${session.account}/mall/${path}`, {
      method: body ? 'POST' : 'GET',
      headers: { Authorization: session.token },
      body: body && JSON.stringify(body),
    });
    const { status, success, data, message } = await response.json();
    if (status === 401) tell({ loginInvalid: true });
    if (!success || !data.prices) return message || words.failed;
    shop = data;
  } catch {
    return words.failed;
  }
}

const pages = {
  '/tier/1': [words.tier, () => [list(words.benefits.map((benefit) => [benefit]))]],
  '/record/list/points': [words.record, record],
  '/delivery_address/list': [words.addresses, addresses],
};

function draw(instead) {
  const [title, content] = pages[opened.at(-1)] ?? [words.mall, start];
  document.body.replaceChildren(
    tag('header', {}, button('‹', back, { ariaLabel: words.back }), tag('h1', {}, title)),
    tag('main', {}, ...(instead ?? (shop ? content() : []))),
  );
}

function back() {
  if (opened.length === 1) return tell({ goBack: true });
  opened.pop();
  draw();
}

function start() {
  const article = new URL('/articles/wet-track', location.href).href;
  const links = Object.entries(pages).map(([path, [title]]) =>
    button(title, () => opened.push(path) && draw()),
  );
  return [
    tag('p', { className: 'balance' }, words.balance, tag('b', {}, points(shop.points))),
    tag(
      'nav',
      {},
      ...links,
      button(words.messages, () => tell({ toPage: 'MailList' })),
    ),
    ...Object.keys(shop.prices).map(offer),
    button(words.banner, () => tell({ openBannerUrl: true, linkage: article }), {
      className: 'banner',
    }),
  ];
}

const offer = (item) =>
  tag(
    'article',
    {},
    tag('img', { src: `/rewards/${item}.jpg`, alt: '' }),
    tag('p', {}, words[item], tag('b', {}, points(shop.prices[item]))),
    button(words.order, () => confirmOrder(item), {
      ariaLabel: `${words.order} ${words[item]}`,
      className: 'main',
    }),
  );

function confirmOrder(item) {
  const order = { id: `${Date.now()}-${Math.random()}`, item };
  const note = tag('p', { role: 'status' }, words.confirm);
  const send = async () => {
    const error = await ask('order', order);
    note.textContent = error ?? words.ordered;
    if (!error) choice.replaceChildren(button(words.back, () => dialog.close()));
  };
  const choice = tag(
    'nav',
    {},
    button(words.cancel, () => dialog.close()),
    button(words.order, send, { className: 'main' }),
  );
  const dialog = tag('dialog', { onclose: () => draw() }, tag('h2', {}, words[item]), note, choice);
  document.body.append(dialog);
  dialog.showModal();
}

function record() {
  const spent = shop.orders.reduce((sum, { item }) => sum + shop.prices[item], 0);
  return [
    list([
      ...shop.orders.map(({ item }) => [words[item], `−${points(shop.prices[item])}`]),
      [words.carried, `+${points(shop.points + spent)}`],
    ]),
  ];
}

function addresses() {
  const field = tag('input', { ariaLabel: words.add, required: true, pattern: '.*\\S.*' });
  const note = tag('p', { role: 'alert' });
  const onsubmit = async (event) => {
    event.preventDefault();
    const error = await ask('address', { address: field.value.trim() });
    if (error) note.textContent = error;
    else draw();
  };
  return [
    list(shop.addresses.map((address) => [address])),
    tag('form', { onsubmit }, field, tag('button', { className: 'main' }, words.add), note),
  ];
}

const points = (amount) => amount.toLocaleString('en');

const list = (rows) =>
  tag('ul', {}, ...rows.map(([name, value = '']) => tag('li', {}, name, tag('b', {}, value))));

const button = (title, onclick, more) => tag('button', { onclick, ...more }, title);

function tag(name, properties, ...children) {
  const element = Object.assign(document.createElement(name), properties);
  element.append(...children);
  return element;
}

draw();
tell({ getToken: true });
