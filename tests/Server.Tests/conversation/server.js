// Lets one game in, breaks its line once, and says what it heard. The first line it writes is its port.
const { createServer } = require("http");
const { Server } = require("socket.io");

const http = createServer();
const io = new Server(http, { path: "/quorvel/", transports: ["websocket"], allowEIO3: false });
let lines = 0;
let firstId;

function say(socket, name, message) {
  socket.emit(name, { status: 0, timeServer: Date.now(), localTimeString: "26/12/2026 12:00:00", ...message });
}

io.on("connection", (socket) => {
  const query = socket.handshake.query;
  lines++;
  firstId ??= socket.id;
  if (lines === 2) console.log(query.session === firstId ? "back with its session" : `session ${query.session} instead of ${firstId}`);
  socket.onAny((name, message) => {
    if (typeof message !== "object" || typeof message.clientTime !== "number" || message.messageId !== null) console.log(`odd ${name}`);
  });
  socket.on("validate_device_id", () => say(socket, "validate_device_id", { player: null }));
  socket.on("get_token", () => say(socket, "get_token", { token: "token-of-the-conversation", code: "4711", createDate: Date.now() }));
  socket.on("validate_token", (m) => say(socket, "validate_token",
    m.token === "token-of-the-conversation" ? { player: { code: m.code, name: "Ünal 🚀" }, sequence: 0 } : { status: 2 }));
  socket.on("update_device_id", () => {
    say(socket, "update_device_id", {});
    if (lines === 1) setTimeout(() => socket.conn.close(), 200);
  });
  say(socket, "session_information", { state: 1 });
});

http.listen(0, "127.0.0.1", () => console.log(http.address().port));
process.stdin.resume();
process.stdin.on("end", () => process.exit(0));
