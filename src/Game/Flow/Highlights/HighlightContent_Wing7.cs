namespace Quorvel.Game.Flow;

/// <summary>Four wings on offer that take turns on the stage.</summary>
public sealed class HighlightContent_Wing7 : Behaviour
{
    private const float Raised = 17, SecondsToRise = 0.15f;

    public SceneObject[] fxWings = [], btnWings = [];
    public float timeChangeWing = 3;
    public Label lDes = null!;

    private float _timeRunner;

    public int indexChangeWing { get; private set; }

    public void ClickWing1() => ClickWing(0);

    public void ClickWing2() => ClickWing(1);

    public void ClickWing3() => ClickWing(2);

    public void ClickWing4() => ClickWing(3);

    public void ClickWing(int index)
    {
        (_timeRunner, indexChangeWing) = (0, index);
        for (var i = 0; i < btnWings.Length; i++)
        {
            var sign = btnWings[i].Children[0];
            Tweens.KillAll(sign);
            if (i == index) sign.MoveLocalTo(new Vector2(0, Raised), SecondsToRise).Real();
            else sign.LocalPosition = Vector2.Zero;
        }

        for (var i = 0; i < fxWings.Length; i++) (fxWings[i].Active, fxWings[i].LocalPosition) = (i == index, Vector2.Zero);
    }

    protected override void OnStart()
    {
        if (fxWings.Length != btnWings.Length) Log.Error("Fx and btn different count, please recheck");
        lDes.Text = ScriptLocalization.des_wing_of_artemis.Replace("%{name}", $"[c][b][DDB93A]{ScriptLocalization.name_artemis}[-]");
        ClickWing(0);
    }

    protected override void OnUpdate()
    {
        _timeRunner += Time.RealDelta;
        if (_timeRunner > timeChangeWing) ClickWing((indexChangeWing + 1) % btnWings.Length);
    }
}
