using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>Shows a clan that was picked from a list of the clan's page.</summary>
public sealed class TeamInfoTeamPopup : SubPopupTeam
{
    public ClanSheet sheet = null!;

    public long clanId { get; private set; }

    public override void Active(Type type, TeamPopupData? payload)
    {
        if (type != GetType() || payload is not TeamInfoData picked) return;

        clanId = picked.ci.id;
        sheet.Await(picked.ci);
        base.Active(type, payload);
        Log.Info("CS load info");
        sheet.Ask(clanId);
    }

    /// <summary>Back from a profile.</summary>
    public void ReActive() => sheet.ShowClanMember();

    public override IEnumerator OnShowPopup()
    {
        yield return base.OnShowPopup();
        if (sheet.ci != null) ReActive();
    }

    public override void OnClickBtnBack()
    {
        if (!sheet.TurnBack()) base.OnClickBtnBack();
    }
}

/// <summary>Shows a clan from anywhere else: a profile, a mail.</summary>
public sealed class TeamInfoGlobalPopup : BasePopup<TeamInfoGlobalPopup>, ITakesData
{
    public ClanSheet sheet = null!;

    /// <summary>The clan that is yet to be asked for; 0 is none.</summary>
    public long teamId { get; private set; }

    public void SetTeamId(long id)
    {
        teamId = id;
        sheet.Await(null);
    }

    public bool Take(object? data)
    {
        if (data is long id) SetTeamId(id);
        return data is long and not 0;
    }

    /// <summary>Back from a profile.</summary>
    public void OnReactive() => sheet.ShowClanMember();

    public override IEnumerator OnShowPopup()
    {
        var isBack = sheet.ci != null;
        Object.Active = true;
        if (isBack) OnReactive();
        return base.OnShowPopup();
    }

    public override void OnClickBtnBack()
    {
        if (!sheet.TurnBack()) base.OnClickBtnBack();
    }

    protected override void OnUpdate()
    {
        if (teamId == 0) return;
        sheet.Ask(teamId);
        teamId = 0;
    }
}
