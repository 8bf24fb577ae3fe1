const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 240 140"><rect x="30" y="34" width="120" height="78" rx="10" fill="#1c1b1a"/><rect x="90" y="20" width="120" height="78" rx="10" fill="#b9e04a"/><rect x="104" y="36" width="22" height="16" rx="4" fill="#fff"/><rect x="104" y="74" width="60" height="8" rx="4" fill="#1c1b1a"/></svg>`;

/** The page of a message as the marketing team could write it. */
export const examplePage = `<!DOCTYPE html>
<html lang="en">
<head>
<style>
  body { box-sizing: border-box; min-height: 100vh; margin: 0; padding: 16px 24px; display: flex; flex-direction: column; justify-content: center; font: 16px/1.5 system-ui, sans-serif; text-align: center; color: #1c1b1a }
  img { width: 70%; max-width: 280px; margin: 0 auto }
  h1 { margin: 16px 0 8px; font-size: 24px; line-height: 1.25 }
  p { margin: 0 0 24px; color: #55524d }
  a { display: block; padding: 14px; border-radius: 12px; background: #1c1b1a; color: #fff; font-weight: 600; text-decoration: none }
  a + a { margin-top: 4px; background: none; color: #1c1b1a }
</style>
</head>
<body>
<img src="data:image/svg+xml;base64,${Buffer.from(picture).toString('base64')}" alt="" />
<h1>All your money in one place</h1>
<p>Link your other banks and see every balance here.</p>
<a href="kivo://bank-accounts-and-cards">See my banks</a>
<a href="iterable://dismiss">Not now</a>
</body>
</html>`;
