/*
 * Keeps one line to the relay and moves datagrams both ways. Notices from CoopRelay arrive in
 * OnNotice, pass through the switch in SendData and leave through Send. Each update first pins the
 * socket to the relay, then hands everything heard to Take, which acts on the match and on
 * CoopEnemies. HandShake has to open the line first, since Send drops datagrams while there is no
 * socket. DisconnectToServer closes the line and forgets scores and enemies.
 */
using System.Globalization;
using System.Net;
using MorvaneGame.Tools;

namespace Quorvel.Game.Modes;

/// <summary>Tells the teammate what happens here, and lets happen here what the teammate tells. It lasts through all scenes.</summary>
public sealed partial class ConnectManager : PersistentSingleton<ConnectManager>
{
    public const int UsualPort = 10100;

    private const int DevelopersPort = 10101;
    private const float SecondsBetweenPins = 0.2f;

    private IRelayLine? _socket;
    private double _nextPin;
    /// <summary>
    /// Set by the first SCORE datagram that Take accepts and cleared on disconnecting; until then
    /// Pin goes on after the match has started.
    /// </summary>
    private bool _hasHeardScores;

    /// <summary>The relay runs beside the game server.</summary>
    public static string PUBLIC_SERVER => HostOfServer is { IsLoopback: false } far ? far.DnsSafeHost : $"{IPAddress.Loopback}";

    /// <summary>As the room tells it; 0 while the built-in server has told none.</summary>
    public static int hostPort => CachePvp.coopPvPRoomInfo?.relayPort is > 0 and <= IPEndPoint.MaxPort and var told ? told
        : HostOfServer == null ? 0 : TestMode.Mode > TestMode.Off ? DevelopersPort : UsualPort;

    /// <summary>For checks that put a bad line in between: answers the port to use in place of the relay's.</summary>
    public static Func<int, int>? Detour { get; set; }

    /// <summary>A line without a network, to the built-in server.</summary>
    public static Func<IRelayLine>? OpenOwn { get; set; }

    /// <summary>
    /// Null for the built-in server or none, and that null decides three things: the loopback
    /// address, port 0 unless the room tells one, and OpenOwn as the first choice of line.
    /// </summary>
    private static Uri? HostOfServer => QVNetMain.uri is NetSettings.BuiltIn or NetSettings.None ? null : NetSettings.AddressOf(QVNetMain.uri);
    private static int Me => CachePvp.MyCode;

    protected override void OnEnable() => CoopRelay.Sent += OnNotice;

    protected override void OnUpdate()
    {
        if (_socket == null) return;
        Pin();
        while (_socket.TryTake(out var datagram)) Take(datagram);
    }

    protected override void OnDisable()
    {
        CoopRelay.Sent -= OnNotice;
        RemoveListen();
        DisconnectToServer();
    }

    public void HandShake() => ConnectedToServer();

    /// <summary>A socket that is open to the right port stays.</summary>
    public void ConnectedToServer()
    {
        // Without a network or a port nothing is opened, and a line that is already there is left
        // alone.
        if (!Reachability.IsReachable || hostPort == 0) return;
        var port = Detour?.Invoke(hostPort) ?? hostPort;
        // The port is compared after the detour: if Detour turns 10100 into 10200, the open socket
        // must have 10200 to stay. Repeated calls therefore cost nothing, while a socket whose
        // thread has reported failure is replaced.
        if (_socket is { HasFailed: false } && _socket.Port == port) return;
        _socket?.Dispose();
        _socket = (HostOfServer == null ? OpenOwn?.Invoke() : null) ?? new RelaySocket(PUBLIC_SERVER, port);
    }

    public void DisconnectToServer()
    {
        _socket?.Dispose();
        (_socket, _hasHeardScores) = (null, false);
        // The enemies' state is static and would otherwise outlive this line into the next match.
        CoopEnemies.Clear();
    }

    /// <summary>
    /// What id, score and hp mean depends on the type: for ENEMY_HP, score is the health left and
    /// hp the damage; for PLAYER_SWITCH_SQUAD, they are how the switch came about and the number of
    /// squads. A type without a case sends nothing.
    /// </summary>
    public void SendData(int type, float x, float y, float z, int id, int score, float hp)
    {
        switch (type)
        {
            case CachePvp.PLAYER_MOVE: SendPosition(x, y); break;
            case CachePvp.ENEMY_DIE: EnemyDie(id, score, (int)hp); break;
            case CachePvp.ENEMY_HP: EnemyHp(id, score, (int)hp); break;
            case CachePvp.ACTIVE_SKILL: ActiveSkill(id); break;
            case CachePvp.PLAYER_SQUAD_ALIVE: PlayerSquadAlive((int)hp); break;
            case CachePvp.PLAYER_BULLET: AddPowerUp(id); break;
            case CachePvp.PLAYER_SHIELD: TurnOnOffShield(); break;
            case CachePvp.PLAYER_SWITCH_SQUAD: SendSwitchSquad(id, score, (int)hp); break;
            case CachePvp.PLAYER_ACTIVE_AUTO_SKILL: SendSquadActiveAutoSkill(id, x, y); break;
        }
    }

    /// <summary>Acts on what the relay has said. The numbers come from another machine: what no game sends is dropped.</summary>
    public void Take(RelayDatagram heard)
    {
        // Datagrams heard while no match is there have already left the queue, so they are lost
        // and not kept for later.
        if (!CoopRelay.IsOn || InGamePvP.Instance is not { } match) return;
        if (heard.Command is not (CachePvp.PLAYER_MOVE or CachePvp.ENEMY_DIE or CachePvp.ENEMY_HP or CachePvp.SCORE))
            Log.Info($"===============command : {heard.Command}");
        // Scores and squad counts are handled before the check of the sender, because they need
        // not come from the teammate. Everything after them must.
        if (heard.Command == CachePvp.SCORE)
        {
            _hasHeardScores = true;
            // A negative score is not shown, yet it has already counted as the relay's answer and
            // ends the pins.
            if (heard is { First: >= 0, Second: >= 0 }) match.UpdateScore(heard.First, heard.Second);
        }
        else if (heard.Command == CachePvp.PLAYER_SQUAD_ALIVE)
        {
            if (IsCount(heard.First)) match.PlayerDie(heard.Sender.ToString(CultureInfo.InvariantCulture), heard.First);
        }
        else if (heard.Sender == CachePvp.MyTeammateCode) TakeFromTeammate(heard, match);
        else Log.Info($"code {heard.Sender} teamateCode {CachePvp.MyTeammateCode}");
    }

    private static void TakeFromTeammate(RelayDatagram heard, InGamePvP match)
    {
        var (first, second, third) = (heard.First, heard.Second, heard.Third);
        switch (heard.Command)
        {
            case CachePvp.PLAYER_MOVE:
                AllPlayerManager.Teammate?.playerControllerScript.PlayerCoOpMove(RelayDatagram.Real(first), RelayDatagram.Real(second)); break;
            case CachePvp.ENEMY_DIE: CoopEnemies.TakeKill(first); break;
            case CachePvp.ENEMY_HP when third >= 0: CoopEnemies.TakeHit(first, second, third); break;
            case CachePvp.ACTIVE_SKILL when first is CachePvp.TYPE_ACTIVE_SKILL_PLAYER or CachePvp.TYPE_ACTIVE_SKILL_WING:
                Log.Info("=========== Coop active skill");
                match.ActiveSkill(first);
                break;
            // The amount is held between -1000 and 1000, so 5000 from the other machine adds 1000.
            case CachePvp.PLAYER_BULLET: match.AddPowerUp(Math.Clamp(first, -1000, 1000)); break;
            case CachePvp.PLAYER_SHIELD: match.PlayerChangeHP(); break;
            case CachePvp.PLAYER_SWITCH_SQUAD when IsSlot(first) && IsCount(third):
                match.SwitchSquadTeamate(true, second == CachePvp.PLAYER_SWITCH_SQUAD_BY_SQUAD_DIE, third, first);
                break;
            // Coordinates travel as raw float bits, and some bit patterns are NaN or infinity,
            // which must not reach the match as a place.
            case CachePvp.PLAYER_ACTIVE_AUTO_SKILL
                when IsSlot(first) && float.IsFinite(RelayDatagram.Real(second)) && float.IsFinite(RelayDatagram.Real(third)):
                Log.Info("============= Teammate send autoskill");
                match.AutoSkillSquadTeamate(RelayDatagram.Real(second), RelayDatagram.Real(third), first, true);
                break;
        }
    }

    private static bool IsSlot(int index) => index is >= 0 and < SquadChoice.SlotCount;

    /// <summary>
    /// A count may equal SlotCount, when all squads live, whereas the highest slot index is one
    /// less.
    /// </summary>
    private static bool IsCount(int squads) => squads is >= 0 and <= SquadChoice.SlotCount;

    /// <summary>Any one of them may be lost, so they go on until the match runs and the relay has answered.</summary>
    private void Pin()
    {
        // This runs on every update, but the real-time clock lets a pin through at most once in
        // 0.2 seconds.
        if (Time.RealNow < _nextPin || CachePvp.coopPvPRoomInfo is not { data: { } room } told) return;
        _nextPin = Time.RealNow + SecondsBetweenPins;
        var isDue = room.state == CoopPvPRoomData.WAIT_FOR_READY || (room.state == CoopPvPRoomData.START && !_hasHeardScores);
        // The token is read as bare hexadecimal of up to 16 digits; a missing or malformed one
        // sends nothing. For example, 1F becomes 31, which Pin splits into a high half of 0 and a
        // low half of 31.
        if (isDue && ulong.TryParse(told.relayToken, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var token))
            Send(RelayDatagram.Pin(Me, token));
    }

    /// <summary>
    /// The notice's code is cast straight to a command, so RelayCode must keep the same numbers as
    /// CachePvp. SendData reads the squad count from hp, so for SquadsAlive First takes the place
    /// of Third.
    /// </summary>
    private void OnNotice(RelayNotice notice) =>
        SendData((int)notice.Code, notice.Place.X, notice.Place.Y, 0, notice.First, notice.Second,
            notice.Code == RelayCode.SquadsAlive ? notice.First : notice.Third);

    private void SendPosition(float x, float y) => Send(RelayDatagram.Position(Me, x, y));

    /// <summary>
    /// The fixed 0 fills the third field, because the bonus belongs in the fourth and an ENEMY_DIE
    /// datagram is written with all its fields.
    /// </summary>
    private void EnemyDie(int id, int score, int bonus) => Send(new(CachePvp.ENEMY_DIE, Me, id, score, 0, bonus));

    private void EnemyHp(int id, int left, int damage) => Send(new(CachePvp.ENEMY_HP, Me, id, left, damage));

    private void ActiveSkill(int kind) => Send(new(CachePvp.ACTIVE_SKILL, Me, kind));

    private void PlayerSquadAlive(int squads) => Send(new(CachePvp.PLAYER_SQUAD_ALIVE, Me, squads));

    private void AddPowerUp(int amount) => Send(new(CachePvp.PLAYER_BULLET, Me, amount));

    private void TurnOnOffShield() => Send(new(CachePvp.PLAYER_SHIELD, Me));

    /// <summary>
    /// The order slot, cause, squads is the one in which TakeFromTeammate reads the three fields,
    /// so both must change together.
    /// </summary>
    private void SendSwitchSquad(int slot, int byDie, int squads) => Send(new(CachePvp.PLAYER_SWITCH_SQUAD, Me, slot, byDie, squads));

    private void SendSquadActiveAutoSkill(int slot, float x, float y) =>
        Send(new(CachePvp.PLAYER_ACTIVE_AUTO_SKILL, Me, slot, RelayDatagram.Bits(x), RelayDatagram.Bits(y)));

    private void Send(RelayDatagram datagram)
    {
        if (Reachability.IsReachable) _socket?.Send(datagram);
    }
}
