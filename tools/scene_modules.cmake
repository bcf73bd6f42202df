# Makes every scene known to game/modules.cpp: the folder game/levels/level/rm_avenue/ holds the class rm_avenue in
# rm_avenue.h, and is loaded by the path "assets/levels/level/rm_avenue/mod_avenue".
file(GLOB headers RELATIVE ${CMAKE_SOURCE_DIR} CONFIGURE_DEPENDS
     game/levels/*/rm_*/rm_*.h game/levels/*/ho_*/ho_*.h game/levels/*/mg_*/mg_*.h)
set(includes "")
set(rows "")
foreach(header ${headers})
  string(REGEX MATCH "^game/(levels/.+/(..)_([^/]+))/" folder ${header})
  set(class ${CMAKE_MATCH_2}_${CMAKE_MATCH_3})
  if(header STREQUAL "${folder}${class}.h")
    string(APPEND includes "#include \"${header}\"\n")
    string(APPEND rows " {\"assets/${CMAKE_MATCH_1}/mod_${CMAKE_MATCH_3}\", Make<${class}>},")
  endif()
endforeach()
file(CONFIGURE OUTPUT generated/scene_modules.h CONTENT "${includes}#define SCENE_MODULES${rows}\n")
target_include_directories(game PRIVATE ${CMAKE_BINARY_DIR}/generated)
