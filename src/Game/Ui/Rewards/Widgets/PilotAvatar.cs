/*
 * Fills a pilot's card from the sheet row of pilotID and builds picture names out of prefixes and
 * numbers. SetData, SetDataTall and SetDataBanner are the ways in, and each sets pilotID first,
 * because the setters read it directly or through Row. The first two share ShowCard; the banner
 * does without flag, background, frame and glow. OnEnable starts the glow again, and the entry
 * movement if SetData asked for it.
 */
namespace Quorvel.Game.Meta;

/// <summary>A pilot's card. Also knows the names of all pictures that pilots are shown with.</summary>
public sealed class PilotAvatar : Behaviour
{
    public const string SPRITE_NAME_PORTRAIT_PILOT_PREFIX = "UI5_Avt_Portrait_Pilot_";
    public const string SPRITE_NAME_PORTRAIT_Tall_PILOT_PREFIX = "UI5_Pilot_ArtTall_";
    public const string SPRITE_NAME_ART_PREFIX = "UI5_Pilot_Art";
    public const string SPRITE_NAME_PILOT_PREFIX = SPRITE_NAME_ART_PREFIX;
    public const string SPRITE_NAME_RARITY_PILOT_PREFIX = "UI5_Pilot_Rarity_";
    public const string SPRITE_NAME_FLAG_PILOT_PREFIX = "UI5_Pilot_Avt_Flag_";
    public const string SPRITE_NAME_FLAG_PILOT_BIG_PREFIX = "UI5_Pilot_NationFlag_Big_";
    public const string SPRITE_NAME_BG_PILOT_PREFIX = "UI5_Pilot_Avt_BG_";
    public const string SPRITE_NAME_FRAME_SLICE_PILOT_PREFIX = "UI5_Pilot_PilotFrame2_";
    public const string SPRITE_NAME_FRAME_NOT_SLICE_PILOT_PREFIX = "UI5_Pilot_PilotFrame_";
    /// <summary>
    /// The 0 belongs to the name: BoosterOf(3) ends in 03.
    /// </summary>
    public const string SPRITE_NAME_BOOSTER_PILOT_PREFIX = "UI5_Pilot_Booster_Icon_0";

    private const float SecondsToType = 0.3f, SecondsToEnter = 0.3f, SecondsBeforeEntry = 0.12f;

    /// <summary>A star that the pilot has, and one still to earn.</summary>
    public static readonly Colour Active = Colour.White, DeActive = new(0.18f, 0.18f, 0.18f);

    /// <summary>
    /// Indexed by the nation in the pilot's row, so the order matters: 2 gives JP, and a number
    /// outside 0 to 4 throws.
    /// </summary>
    private static readonly string[] dictionaryNation = ["FR", "USA", "JP", "KR", "GE"];
    /// <summary>
    /// Sparkle takes the entry at rarity - 1, so each rarity other than R needs its colour here.
    /// </summary>
    private static readonly Colour[] cRarity = [new(0.87f, 0.23f, 0.68f, 0.5f), new(0.82f, 0.87f, 0.23f, 0.5f)];

    public Label lName = null!;
    public Picture sPortrait = null!, sRarity = null!;
    public Picture[] sStar = [];

    /// <summary>A banner has none of these.</summary>
    public Picture? sFrame, sBG, sNationFlag;

    public SceneObject? main;
    public Particles? fx_frame;
    public Curve? curve;

    /// <summary>
    /// Written by SetData alone and read when the card is next enabled.
    /// </summary>
    private bool _animOnStart;

    /// <summary>
    /// 0 until a pilot is set, which OnEnable takes as nothing to show.
    /// </summary>
    public int pilotID { get; private set; }

    private PilotSheetSource Row => PilotSheetSource.Get(pilotID);

    public static string PortraitOf(int id) => SPRITE_NAME_PORTRAIT_PILOT_PREFIX + id;

    public static string FlagOf(int nation, string prefix = SPRITE_NAME_FLAG_PILOT_PREFIX) => prefix + dictionaryNation[nation];

    /// <summary>
    /// The cast puts the rarity's name into the picture name, whereas SetRarity appends the bare
    /// number.
    /// </summary>
    public static string BackgroundOf(int rarity) => SPRITE_NAME_BG_PILOT_PREFIX + (RarityPilot)rarity;

    public static string FrameOf(int rarity) => SPRITE_NAME_FRAME_NOT_SLICE_PILOT_PREFIX + (RarityPilot)rarity;

    public static string BoosterOf(int kind) => SPRITE_NAME_BOOSTER_PILOT_PREFIX + kind;

    /// <summary>Writes the text letter by letter, in place of whatever was being written.</summary>
    public static void TypeInto(Label label, string text)
    {
        // Otherwise an older text still being typed would go on writing into the same label.
        Tweens.KillAll(label);
        label.Text = text;
        // A label that is not in play keeps the full text set above and gets no tween.
        if (label.InPlay) label.DoUILabelString(0, text, SecondsToType).Real().For(label).WhenDone(() => label.Text = text);
    }

    protected override void OnEnable()
    {
        if (pilotID == 0) return;
        Sparkle();
        if (!_animOnStart || main == null) return;
        // A card enabled again during its entry would otherwise be moved by old and new tweens at
        // once.
        Tweens.KillAll(main);
        (main.LocalPosition, main.LocalScale) = (new Vector2(400, -5), new Vector2(0.6f));
        // Place and size share wait, length and curve, so the card slides in and grows as one,
        // done after 0.12 + 0.3 = 0.42 real seconds.
        main.MoveLocalTo(Vector2.Zero, SecondsToEnter).After(SecondsBeforeEntry).Paced(curve).Real().For(main);
        main.ScaleTo(1, SecondsToEnter).After(SecondsBeforeEntry).Paced(curve).Real().For(main);
    }

    public void SetData(PilotData pilot, bool animate)
    {
        // This governs the entry movement only; ShowCard types the name either way.
        _animOnStart = animate;
        ShowCard(pilot.id);
        SetStar(pilot.star);
        SetPortrait();
    }

    /// <summary>As that pilot is when new.</summary>
    public void SetDataTall(int id)
    {
        ShowCard(id);
        SetStar();
        SetPortraitTall();
    }

    public void SetDataBanner(int id)
    {
        // ShowCard is passed over, so the name stands there at once and the rarity is drawn at
        // full size.
        pilotID = id;
        SetName(animate: false);
        SetRarity(1);
        SetPortraitBig();
        SetStar();
    }

    public void SetName(bool animate)
    {
        if (animate) TypeInto(lName, HangarValue.PilotNames(pilotID));
        else lName.Text = HangarValue.PilotNames(pilotID);
    }

    public void SetRarity(float scale)
    {
        (sRarity.Sprite, sRarity.Object.LocalScale) = (SPRITE_NAME_RARITY_PILOT_PREFIX + Row.rarity, new Vector2(scale));
        sRarity.TakeNaturalSize();
    }

    /// <summary>
    /// Without a flag picture the right side is not evaluated either, so no nation is looked up.
    /// </summary>
    public void SetFlag() => sNationFlag?.Sprite = FlagOf(Row.nation);

    public void SetBGFrame()
    {
        sBG?.Sprite = BackgroundOf(Row.rarity);
        sFrame?.Sprite = SPRITE_NAME_FRAME_SLICE_PILOT_PREFIX + (RarityPilot)Row.rarity;
    }

    /// <summary>Without a number, those that a new one has.</summary>
    public void SetStar(int? stars = null)
    {
        // With 5 pictures and 3 stars, indexes 0 to 2 are lit and 3 and 4 darkened; stars beyond
        // the pictures are not shown.
        for (var i = 0; i < sStar.Length; i++) sStar[i].Tint = i < (stars ?? Row.rarity + QuibCacheGame.FirstStarOverRarity) ? Active : DeActive;
    }

    public void SetPortrait() => sPortrait.Sprite = PortraitOf(pilotID);

    public void SetPortraitTall() => sPortrait.Sprite = SPRITE_NAME_PORTRAIT_Tall_PILOT_PREFIX + pilotID;

    public void SetPortraitBig() => sPortrait.Sprite = SPRITE_NAME_PILOT_PREFIX + pilotID;

    private void ShowCard(int id)
    {
        // Must come first, as all the steps below read it.
        pilotID = id;
        SetName(animate: true);
        SetRarity(0.5f);
        SetFlag();
        SetBGFrame();
        Sparkle();
    }

    private void Sparkle()
    {
        if (fx_frame == null) return;
        // Done before the check for R, so that a card reused for such a pilot loses the glow of
        // the one before.
        fx_frame.Stop();
        fx_frame.Clear();
        if (Row.rarity == (int)RarityPilot.R) return;
        var colour = cRarity[Row.rarity - 1];
        fx_frame.Colours = [colour, colour, colour.WithAlpha(0)];
        fx_frame.Play();
    }
}
