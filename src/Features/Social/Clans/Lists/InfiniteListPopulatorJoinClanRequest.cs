/*
 * Lists the players who ask to join the clan and lets a leader accept or deny them. A press goes
 * through Decide, which shows the row as waiting and sends the request. The confirming news is
 * matched by the player's code, writes the decision into the list's dictionaryType and redraws the
 * row. SetData reads the decision from there, so it outlives the row's reuse for another player.
 */
namespace Quorvel.Game.Social;

/// <summary>What a leader has said to a request or a player to an invitation.</summary>
public enum ClanDecision { Pending = 0, Accepted = 1, Denied = 2 }

/// <summary>Those who ask to join the player's clan.</summary>
public sealed class InfiniteListPopulatorJoinClanRequest : ClanPlayerList<ItemJoinClanRequest>
{
    /// <summary>By the player's code.</summary>
    public Dictionary<string, ClanDecision> dictionaryType { get; } = [];

    public void OnLoadedJoinRequest(Message<List<Player>?> message)
    {
        // Null leaves the shown list and its decisions as they are.
        if (message.Data == null) return;
        // Cleared before the list is shown again, so that the rows start as Pending.
        dictionaryType.Clear();
        ShowAgain(message.Data);
    }

    public void AcceptPlayer(string code) => dictionaryType[code] = ClanDecision.Accepted;

    public void DenyPlayer(string code) => dictionaryType[code] = ClanDecision.Denied;

    protected override void ListenForRecords() => Listen(ClanNews.LoadedJoinRequest, OnLoadedJoinRequest);
}

public sealed partial class ItemJoinClanRequest : PlayerRow
{
    private const float SlidesFrom = -150;

    public SceneObject buttonAccept = null!, buttonDeny = null!, fxLoading = null!;
    public Label lStatus = null!;

    private InfiniteListPopulatorJoinClanRequest List => (InfiniteListPopulatorJoinClanRequest)listPopulator!;

    private string Code => player?.code ?? "";

    public override void SetData(Player shown)
    {
        base.SetData(shown);
        // A code without an entry gives the enum's default, 0, which is Pending and shows both
        // buttons. It is not null, which would mean waiting.
        ShowDecision(List.dictionaryType.GetValueOrDefault(Code));
    }

    public void PressButtonAccept()
    {
        Log.Info($"accept : {Code}");
        if (player?.playerClan == null)
        {
            Decide(CSClanConfirmJoinRequest.ACCEPT);
            return;
        }
        // Someone who has joined a clan meanwhile can't be accepted, so after the notice the same
        // press is sent as a rejection.
        Notifier.Tell(ScriptLocalization.title_player_already_in_a_team, clickSuccess: true);
        PressButtonDeny();
    }

    public void PressButtonDeny()
    {
        Log.Info($"deny : {Code}");
        Decide(CSClanConfirmJoinRequest.REJECT);
    }

    public void OnConfirmJoinRequest(Message<string> message)
    {
        if (!Code.Equals(message.Data)) return;

        // Any value but ACCEPT counts as a denial.
        if (message.Recipient == SCClanConfirmJoinRequest.ACCEPT)
        {
            List.AcceptPlayer(Code);
            // The clan has a new member, so its data is asked for again.
            new CSMyClan().Send(false);
        }
        else
        {
            List.DenyPlayer(Code);
        }
        // Both branches have just written this entry, so the lookup finds it.
        ShowDecision(List.dictionaryType[Code]);
    }

    public void OnConfirmJoinRequestError(Message<string> message)
    {
        if (!Code.Equals(message.Data)) return;
        // Decide wrote nothing to the dictionary, so bringing the buttons back is enough to let
        // the leader try again.
        ShowDecision(ClanDecision.Pending);
        ClanRefusals.Tell(message);
    }

    protected override void OnEnable()
    {
        Listen(ClanNews.ConfirmJoinRequest, OnConfirmJoinRequest);
        Listen(ClanNews.ConfirmJoinRequestError, OnConfirmJoinRequestError);
    }

    private void Decide(int action)
    {
        // Checked before the row turns to waiting; otherwise it would wait for a reply to a
        // request that was not sent.
        if (!HomeWays.IsOnline()) return;
        ShowDecision(null);
        new CSClanConfirmJoinRequest(action, Code).Send(false);
    }

    /// <summary>None is on its way.</summary>
    private void ShowDecision(ClanDecision? decision)
    {
        // Pending shows both buttons, null only the loading effect, and Accepted or Denied only
        // the text. While waiting there is thus no button to press twice.
        buttonAccept.Active = buttonDeny.Active = decision == ClanDecision.Pending;
        fxLoading.Active = decision == null;
        lStatus.Text = decision switch { ClanDecision.Accepted => ScriptLocalization.accepted, ClanDecision.Denied => ScriptLocalization.denied, _ => "" };
    }
}
