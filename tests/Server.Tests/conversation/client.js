// Logs in as a game would and leaves. Arguments: port, client key.
const { createHash } = require("crypto");
const { io } = require("socket.io-client");

const [port, secret] = process.argv.slice(2);
const query = { version: "1.0", platform: "android", language: "English", android_package_vip_key: "quorvel.game", buildId: "970009" };
query.quorvelGameKey = createHash("md5").update(Object.values(query).join("_") + "_" + secret, "ascii").digest("hex");

const socket = io(`http://127.0.0.1:${port}`, { path: "/quorvel/", transports: ["websocket"], query, reconnection: false });
const device = { deviceId: "a-device-of-the-conversation", uniqueId: "a-device-of-the-conversation" };
const heard = [];

function end(problem) {
  console.log(problem ?? "fine");
  socket.close();
  process.exit(problem ? 1 : 0);
}

socket.onAny((name) => heard.push(name));
socket.on("connect_error", (e) => end(`not let in: ${e.message}`));
socket.on("session_information", (m) => (m.state === 1 ? socket.emit("validate_device_id", device) : end("known too early")));
socket.on("validate_device_id", (m) => (m.player ? end("a player without a login") : socket.emit("get_token", device)));
socket.on("get_token", (m) => {
  if (m.status !== 0 || !m.token || !m.code) end("no account");
  socket.emit("update_player", { sequence: 7, player: { name: "Ünal 🚀", gold: 12 }, clientData: { stepCacheTutorial: 3 } });
});
socket.on("update_player", (m) => {
  const right = m.status === 0 && m.sequence === 7 && m.player.name === "Ünal 🚀" && m.player.gold === 12;
  end(right ? undefined : `stored something else: ${JSON.stringify(m)}`);
});
setTimeout(() => end(`no answer after ${heard.join(", ") || "nothing"}`), 15000);
