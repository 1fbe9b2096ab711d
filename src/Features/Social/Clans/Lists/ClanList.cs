using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>What the lists of the clan screens share: they come up blank, and a message fills them.</summary>
public abstract class ClanList<TRecord, TRow> : RecordList<TRecord, TRow> where TRow : RecordRow
{
    private bool _isCovered;

    protected override void OnStart() => CheckTemplates();

    protected sealed override void OnEnable()
    {
        // The rows of its last showing may be another clan's, unless the player only looked at a profile.
        if (Count > 0 && !_isCovered) InitTableView([]);
        Status?.Show(ListLook.Rows);
        ListenForRecords();
    }

    protected sealed override void OnDisable() =>
        _isCovered = Object.GetInParent<PopupBase>() is { Object.Active: false } screen && PopupStack.Contains(screen);

    protected abstract void ListenForRecords();

    protected void Show(List<TRecord>? records) => InitTableView(records ?? []);

    /// <summary>The same list, perhaps with changes: it stays where the player left it.</summary>
    protected void ShowAgain(List<TRecord>? records) => Refill(records ?? []);

    /// <summary>Fills it from a clan, once the screen that sent it has its layout.</summary>
    protected void ShowSoon(ClanInfo? clan, Func<ClanInfo, IEnumerable<TRecord>> pick)
    {
        if (clan != null) Run(Wait1Frame(pick(clan)));
    }

    private IEnumerator Wait1Frame(IEnumerable<TRecord> records)
    {
        yield return null;
        Refill(records);
    }

    private void Refill(IEnumerable<TRecord> records)
    {
        if (Count == 0)
        {
            InitTableView(records);
            return;
        }
        UpdateTableView(records);
        OnFilled();
    }
}

/// <summary>A clan list of players; a tap on one opens the profile.</summary>
public abstract class ClanPlayerList<TRow> : ClanList<Player, TRow> where TRow : PlayerRow
{
    public List<Player> listPlayer => originalData;

    /// <summary>Off where the clan's own screen is open already.</summary>
    protected virtual bool ProfileLeadsToClan => true;

    protected override void Fill(TRow row, Player player, int index) => row.SetData(player);

    protected override void OnItemClicked(int index) => ClanUtil.ShowProfile(listPlayer.ElementAtOrDefault(index), ProfileLeadsToClan);
}

public sealed class InfiniteSectionMyClan : RecordSection;

public sealed class InfiniteSectionWorldClan : RecordSection;

public sealed class InfiniteSectionClanSuggest : RecordSection;

public sealed class InfiniteSectionTeamMail : RecordSection;

public sealed class SectionClanInfo : RecordSection;

public sealed class SectionClanInvite : RecordSection;

public sealed class SectionJoinClanRequest : RecordSection;

public sealed class SectionGloryChest : RecordSection;
