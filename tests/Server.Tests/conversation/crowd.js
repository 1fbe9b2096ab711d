// How long a host takes to let many games in at once. Arguments: port, client key, how many, size of a save in KB.
const { createHash } = require("crypto");
const { io } = require("socket.io-client");

const [port, secret, count = "200", kilobytes = "16"] = process.argv.slice(2);
const query = { version: "1.0", platform: "android", language: "English", android_package_vip_key: "quorvel.game", buildId: "970009" };
query.quorvelGameKey = createHash("md5").update(Object.values(query).join("_") + "_" + secret, "ascii").digest("hex");
const state = { funnelLog: "x".repeat(1024 * kilobytes) };

function play(number) {
  return new Promise((done, fail) => {
    const started = performance.now();
    const id = `crowd-${process.pid}-${number}-${"0".repeat(16)}`;
    const socket = io(`http://127.0.0.1:${port}`, { path: "/quorvel/", transports: ["websocket"], query, reconnection: false, forceNew: true });
    socket.on("connect_error", fail);
    socket.on("session_information", () => socket.emit("validate_device_id", { deviceId: id, uniqueId: id }));
    socket.on("validate_device_id", () => socket.emit("get_token", { deviceId: id, uniqueId: id }));
    socket.on("get_token", () => socket.emit("update_player", { sequence: 1, player: { name: `${number}` }, clientData: state }));
    socket.on("update_player", () => {
      socket.close();
      done(performance.now() - started);
    });
  });
}

Promise.all(Array.from({ length: Number(count) }, (_, i) => play(i))).then((times) => {
  times.sort((a, b) => a - b);
  const at = (part) => Math.round(times[Math.min(times.length - 1, Math.floor(times.length * part))]);
  console.log(`${times.length} players: half of them in after ${at(0.5)} ms, 95 % after ${at(0.95)} ms, the last after ${at(1)} ms`);
});
