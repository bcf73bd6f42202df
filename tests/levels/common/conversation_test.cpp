// Talks with characters, and the remarks of the narration bar.
#include <gmock/gmock.h>

#include "game/shared/interface/int_blackbartext.h"
#include "game/shared/interface/int_dialog_character.h"
#include "game/shared/interface/int_dialog_task.h"
#include "tests/bare_level.h"

using testing::ElementsAre;

class Talks : public BareLevel {
 protected:
  Talks() {
    LayPlace("rm_yard");
    for (const char* object : {"anm_yard_smith", "dlg_yard_smith1", "dlg_yard_smith2"}) Lay(object, "rm_yard");
    for (const char* talk : {"dlg_yard_smith1", "dlg_yard_smith2"}) scene.Detach(talk);
    level.interface.WidgetAdd("int_dialog_character");
    Enter("rm_yard");
  }
  Conversation Smith(int number = 1) {
    return {.name = "smith" + std::to_string(number),
            .dialog_character_loc = "anm_yard_smith",
            .voc_list = {"aud_smith_1_voc", "", "aud_smith_3_voc"},
            .after_phrase = [this](int n) { story.push_back("phrase " + std::to_string(n)); },
            .hand_over = [this] { story.push_back("hands over"); },
            .end = [this] { story.push_back("ends"); }};
  }
  string Phrase() const { return scene.Get("txt_int_dialog_character").text.id; }
  void ExpectQuiet() {
    Pass(1);
    EXPECT_FALSE(ld.IsTalking());
    EXPECT_THAT(ld.HeldLocks(), testing::IsEmpty());
    EXPECT_FALSE(scene.IsShown("dlg_yard_smith1"));
    EXPECT_EQ(scene.Get("anm_yard_smith").alpha, 1);
    EXPECT_EQ(engine.sounds.Volume(engine::SOUNDTRACK), 1);
  }

  vector<string> story;
};

TEST_F(Talks, TheRoomHearsOfEachClickBeforeItTakesEffect) {
  Conversation talk = Smith();
  talk.click_func = [this] { story.push_back("click"); };
  talk.skip_func = [this] { story.push_back("skip"); };
  ld.StartConversation(talk);
  ld.ContinueClick();
  ld.SkipClick();
  ld.SkipClick();
  EXPECT_THAT(story, ElementsAre("phrase 1", "click", "phrase 2", "skip", "hands over", "ends"));
}

TEST_F(Talks, TheOneWhoSpeaksStandsInTheLight) {
  Lay("obj_yard_smith1_characters", "rm_yard");
  const string people[] = {"obj_yard_smith1_smith", "obj_yard_smith1_mari"};
  for (const string& person : people) Lay(person, "obj_yard_smith1_characters");
  ld.StartConversation(Smith());
  ld.ChangeCharacters("", "smith");
  Pass(0.5);
  ld.ChangeCharacters("smith", "mari");
  Pass(0.5);
  const Object &smith = scene.Get(people[0]), &mari = scene.Get(people[1]);
  EXPECT_TRUE(smith.scale_x == 1 && smith.colour.r < 1);
  EXPECT_TRUE(mari.scale_x > 1 && mari.colour.r == 1 && mari.z > smith.z);
  ld.SkipClick();
  ExpectQuiet();
}

TEST_F(Talks, OnlyANewTaskThatStillStandsIsToldAgainAfterThem) {
  level.interface.WidgetAdd("int_dialog_task");
  const auto* dialog = level.interface.Added<int_dialog_task>();
  string& current = game.profile.task_current["std"];
  const auto is_told_again = [&](const string& told_as, const string& task_after_talk) {
    current = "leveltask_1";
    level.interface.DialogTaskShow(current, told_as);
    Pass(0.3);
    ld.StartConversation(Smith());
    Pass(1);
    ld.SkipClick();
    current = task_after_talk;
    Pass(3);
    const bool told = dialog->IsOnScreen();
    level.interface.DialogTaskHide();
    Pass(1);
    return told;
  };
  EXPECT_TRUE(is_told_again("new_task", "leveltask_1"));
  EXPECT_FALSE(is_told_again("new_task", "leveltask_2"));
  EXPECT_FALSE(is_told_again("current_task", "leveltask_1"));
}

TEST_F(Talks, ReadToTheEndOrSkippedTheyHandOverOnce) {
  ld.StartConversation(Smith());
  Pass(1);
  EXPECT_TRUE(scene.IsShown("dlg_yard_smith1"));
  EXPECT_EQ(scene.Get("anm_yard_smith").alpha, 0);
  EXPECT_EQ(Phrase(), "str_yard_smith1_1");
  for (int clicks = 0; clicks < 3; ++clicks) {
    ld.ContinueClick();
    Pass(1);
  }
  ExpectQuiet();
  EXPECT_THAT(std::exchange(story, {}),
              ElementsAre("phrase 1", "phrase 2", "phrase 3", "phrase 4", "hands over", "ends"));

  ld.StartConversation(Smith());
  Pass(1);
  ld.ContinueClick();
  ld.SkipClick();
  ld.SkipClick(), ld.ContinueClick();
  ExpectQuiet();
  EXPECT_THAT(story, ElementsAre("phrase 1", "phrase 2", "hands over", "ends"));
}

TEST_F(Talks, MusicSinksOnlyUnderAPhraseWhoseVoiceIsRecorded) {
  const auto music = [this] { return engine.sounds.Volume(engine::SOUNDTRACK); };
  Conversation talk = Smith();
  talk.voc_list[1] = "aud_get_inv";  // the only one with a file
  ld.StartConversation(talk);
  EXPECT_EQ(music(), 1);
  ld.ContinueClick();
  EXPECT_LT(music(), 1);
  ld.ContinueClick();
  EXPECT_EQ(music(), 1);
}

TEST_F(Talks, OneMayLeadToTheNext) {
  Conversation first = Smith();
  first.end = [this] { ld.StartConversation(Smith(2)); };
  ld.StartConversation(first);
  Pass(1);
  ld.SkipClick();
  Pass(2);
  EXPECT_TRUE(ld.IsTalking());
  EXPECT_FALSE(scene.IsShown("dlg_yard_smith1"));
  EXPECT_TRUE(scene.IsShown("dlg_yard_smith2"));
  EXPECT_EQ(Phrase(), "str_yard_smith2_1");
  EXPECT_EQ(scene.Get("anm_yard_smith").alpha, 0);
  ld.SkipClick();
  ExpectQuiet();
}

TEST_F(Talks, LipsMoveWithTheVoice) {
  const string lips = "vid_yard_vid_smith_1_voc";
  scene.Create(lips, engine::Kind::Video);
  Conversation talk = Smith();
  talk.voc_list = {"aud_smith_1_voc", "aud_smith_1_voc", ""};
  ld.StartConversation(talk);
  EXPECT_EQ(scene.ParentOf(lips), "dlg_yard_smith1");
  EXPECT_TRUE(scene.IsPlaying(lips));
  scene.Set(lips, {.frame = 7});
  ld.ContinueClick();
  EXPECT_EQ(scene.Get(lips).player.frame, 7) << "the same clip goes on";
  EXPECT_TRUE(ld.SoundIsPlaying("aud_smith_1_voc"));
  ld.ContinueClick();
  EXPECT_FALSE(ld.SoundIsPlaying("aud_smith_1_voc"));
  Pass(0.5);
  EXPECT_FALSE(scene.IsShown(lips));
}

TEST_F(Talks, MusicComesBackOnceSomebodyHasSpoken) {
  Conversation talk = Smith();
  talk.voc_list = {"aud_marie_1_voc", "", ""};
  ld.StartConversation(talk);
  EXPECT_LT(engine.sounds.Volume(engine::SOUNDTRACK), 1);
  Pass(4);
  EXPECT_TRUE(ld.IsTalking());
  EXPECT_EQ(engine.sounds.Volume(engine::SOUNDTRACK), 1);
  ld.SkipClick();
}

class Remarks : public BareLevel {
 protected:
  Remarks() { level.interface.WidgetAdd("int_blackbartext"); }
  // What the bar shows after a call.
  template <class Call>
  string Shown(Call call) {
    call();
    Pass(1);
    const string text = scene.Get("txt_int_blackbartext").text.id;
    level.interface.BBTHide();
    Pass(1);
    return text;
  }
};

TEST_F(Remarks, TakeTurnsAndNeverRepeatByChance) {
  const auto in_turn = [this] { return Shown([this] { ld.ShowBbtInTurn("rain", 3); }); };
  for (const char* variant : {"1", "2", "3", "1"}) EXPECT_EQ(in_turn(), string("bbt_rain_") + variant);

  string last = "bbt_wind_1";
  for (int i = 0; i < 20; ++i) {
    const string next = Shown([this] { ld.ShowBbtByChance("wind", 3); });
    EXPECT_NE(next, last);
    last = next;
  }
  string wrong;
  for (int i = 0; i < 20; ++i) {
    const string next = Shown([this] { ld.WrongApply(); });
    EXPECT_TRUE(engine.texts.Has(next)) << next;
    EXPECT_NE(next, wrong);
    wrong = next;
  }
}

TEST_F(Remarks, MayBeSwitchedOffButForSpeakers) {
  game.profile.gamemode = CUSTOM;
  game.profile.gamemode_custom.text = false;
  level.interface.BBTShow("bbt_before");
  EXPECT_EQ(Shown([this] { ld.ShowBbt("need_pencil"); }), "bbt_before");
  EXPECT_EQ(Shown([this] { ld.ShowBbtBy("keeper_eyes", {.portrait = "keeper"}); }), "bbt_keeper_eyes");
  EXPECT_FALSE(ld.ShowBbtOpn("rm_nowhere"));
}

TEST_F(Talks, QuestionsLeaveNothingBehind) {
  const auto label = [this] { return scene.Get("txt_int_dialog_character_continue").text.id; };
  ld.StartConversation(Smith());
  ld.ShowDialogQuestions({1, 2});
  Pass(2.1);
  ld.ChoiceClk(1);
  Pass(1.6);
  EXPECT_EQ(label(), "str_int_dialog_character_continue");

  ld.ShowDialogQuestions({2});
  Pass(2.1);
  EXPECT_EQ(scene.Get("txt_int_dialog_character_choise_1").alpha, 1);
  EXPECT_EQ(scene.Get("txt_int_dialog_character_choise_2").alpha, 0);
  ld.SkipClick();
  ExpectQuiet();
  EXPECT_FALSE(scene.Get("spr_int_dialog_character_choise_1").input);
  EXPECT_EQ(label(), "str_int_dialog_character_continue");
}
