using T.Guardian;
using T.Lang.UI;
using T.Master;
using T.SubId;

namespace MainUI;

partial class MenuWindow
{
    protected override Element Layout() => Column(0, [
        _window = Drawer([ .. _menuObjects = [
            Scroll([ .. Each((int)GuardianType.End - 1, i => (Element)new GuardianMenuItem((GuardianType)(i + 1))) ]),
            Scroll([ new MasterMenuItem(), .. Each((int)SkillKind.End - 1, i => (Element)new SkillMenuItem((SkillKind)(i + 1))) ]),
        ] ]).Tall(430).Hidden(),
        Menu(_menuBtns = [
            Tab(Art.Guardians, Say(Guide.가디언_육성), () => MenuButtonClick(0)),
            Tab(Art.Hero, Say(LangUnit.Type, (int)T.Unit.Type.마스터), () => MenuButtonClick(1)),
        ]),
    ]);
}
